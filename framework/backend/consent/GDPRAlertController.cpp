/*
 * Runs the consent alert: two buttons open the terms and the privacy policy, and the third sends
 * the player's agreement. SignUp starts the loading animation, which calls Ask; Ask hands the
 * alert's callback two ways to end, Hide and OnFailed. After a failure the alert stays open for
 * another try.
 */
#include "framework/backend/consent/GDPRAlertController.h"

#include "engine/objects/Pick.h"
#include "engine/phone/Links.h"
#include "engine/widgets/Button.h"
#include "foundation/Logger.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/uikit/controls/ButtonLoaderAnimator.h"

namespace framework {

void GDPRAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Terms", termsButton).Needs("Privacy", privacyButton).Needs("Yes", signUpButton);
    // The button and its loader sit on the same object.
    archive.Needs("Yes", signUpLoader);
}

void GDPRAlertController::OnStart() {
    const auto& core = *QNGC::Feature<CoreDefaultsFeature>();
    // The capture refers to the feature itself, not to a local variable, so the feature must
    // outlive the button.
    termsButton->onClick.Connect(this, [&core] { engine::Links::Get().Open(core.TermsUrl()); });
    privacyButton->onClick.Connect(this, [&core] { engine::Links::Get().Open(core.PrivacyUrl()); });
    signUpButton->onClick.Connect(this, &GDPRAlertController::SignUp);
}

void GDPRAlertController::SignUp() {
    // Locked before the animation starts, so that a second press can't send the agreement twice.
    signUpButton->SetInteractable(false);
    signUpLoader->StartLoadingAnimation({this, &GDPRAlertController::Ask});
}

void GDPRAlertController::Ask() {
    // The alert may be gone by the time the animation calls back.
    if (alert)
        Shown().SignInPostback({this, &GDPRAlertController::Hide}, {this, &GDPRAlertController::OnFailed});
}

void GDPRAlertController::OnFailed(std::int64_t, const std::string& why) {
    foundation::Logger::Warning("GDPR Feature", "The player's consent could not be stored: " + why);
    ShowToast(NotificationType::Warning, "QNGC_GDPR_SIGN_UP_ERROR");
    // The button is unlocked only after the animation has stopped, and it is checked because it
    // may have been destroyed meanwhile.
    signUpLoader->StopLoadingAnimation(0, false, false, [button = signUpButton] {
        if (button)
            button->SetInteractable(true);
    });
}

}  // namespace framework
