/*
 * Fills the information window with the game's name, description and picture, and serves its three
 * buttons. Describe binds the template's parts, which OnStart then fills from the config of the
 * alerts feature. Two buttons open web pages. The third runs a restore of purchases, which goes
 * from the loading animation to the game adapter and ends in Restored.
 */
#include "framework/alerts/AdditionalInformationAlertController.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "foundation/NativeUtils.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/LocalizationFeature.h"
#include "framework/core/QNGC.h"
#include "framework/uikit/controls/ButtonLoaderAnimator.h"

namespace framework {

void AdditionalInformationAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Ribbon", header).Needs("Text", descriptionObject).Needs("Game", iconImage);
    archive.Needs("Terms", termsButton).Needs("Privacy", privacyButton);
    // Both are looked up under the same name, so the loader has to be found where the button is.
    archive.Needs("Restore", restorePurchasesButton).Needs("Restore", signUpLoader);
    archive("gameDescriptionKey", gameDescriptionKey);
}

void AdditionalInformationAlertController::OnStart() {
    const AdditionalInformationAlertParams& params =
        QNGC::Feature<AlertsFeature>()->Config().additionalInformationAlertParams;
    const engine::TextTable& texts = engine::TextTable::Get();
    const std::string name = params.applicationNameKey.empty()
                                 ? QNGC::Feature<LocalizationFeature>()->GetApplicationName()
                                 : texts.Find(params.applicationNameKey);
    // The description gets the name as its only value, so its translation can mention the game.
    const engine::TextValue values[] = {name};
    header->text = name;
    descriptionObject->text = texts.Find(gameDescriptionKey, values);
    if (params.iconSprite)
        iconImage->sprite = params.iconSprite;
    // The address is read at the tap, not here, so it is the one that the core defaults give at
    // that moment.
    termsButton->onClick.Connect(this, [] { OpenPage(QNGC::Feature<CoreDefaultsFeature>()->TermsUrl()); });
    privacyButton->onClick.Connect(this, [] { OpenPage(QNGC::Feature<CoreDefaultsFeature>()->PrivacyUrl()); });
    restorePurchasesButton->onClick.Connect(this, &AdditionalInformationAlertController::RestorePurchases);
}

void AdditionalInformationAlertController::RestorePurchases() {
    // Disabled before anything starts, so that a second tap can't begin another restore. Restored
    // enables it again.
    restorePurchasesButton->SetInteractable(false);
    // The window may be gone before the answer arrives, so the callbacks hold a Ref and test it
    // before they use the window. The request itself doesn't need the window.
    signUpLoader->StartLoadingAnimation([self = engine::Ref(this)] {
        QNGC::Feature<CoreDefaultsFeature>()->GameAdapter()->RestorePurchases(
            [self] {
                if (self)
                    self->Restored(true);
            },
            [self](auto...) {
                // Comes before the test of self, so the player hears of the failure even if the
                // window is gone.
                ShowToast(NotificationType::Warning, "QNGC_PURCHASES_RESTORE_ERROR");
                if (self)
                    self->Restored(false);
            });
    });
}

void AdditionalInformationAlertController::Restored(bool success) {
    // The button comes back through the animation's callback after success and failure alike, so a
    // failed restore can be tried again.
    signUpLoader->StopLoadingAnimation(0, success, false, [this] { restorePurchasesButton->SetInteractable(true); });
}

void AdditionalInformationAlertController::OpenPage(const std::string& url) {
    foundation::NativeUtils::OpenUrl(url, url);
}

}  // namespace framework
