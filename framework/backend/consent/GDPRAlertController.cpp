#include "framework/backend/consent/GDPRAlertController.h"

#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/phone/Links.h"
#include "engine/widgets/Button.h"
#include "foundation/Logger.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"

namespace framework {

void GDPRAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Terms", termsButton).Needs("Privacy", privacyButton).Needs("Yes", signUpButton);
    archive.Needs("Yes/Title", signUpTitle).Needs("Yes/Busy", signUpLoader);
}

void GDPRAlertController::OnStart() {
    const auto& core = *QNGC::Feature<CoreDefaultsFeature>();
    termsButton->onClick.Connect(this, [&core] { engine::Links::Get().Open(core.TermsUrl()); });
    privacyButton->onClick.Connect(this, [&core] { engine::Links::Get().Open(core.PrivacyUrl()); });
    signUpButton->onClick.Connect(this, &GDPRAlertController::SignUp);
}

void GDPRAlertController::ShowWaiting(bool waits) {
    signUpButton->SetInteractable(!waits);
    signUpTitle->SetActive(!waits);
    signUpLoader->SetActive(waits);
}

void GDPRAlertController::SignUp() {
    if (!alert)
        return;
    ShowWaiting(true);
    const auto self = engine::Ref(this);
    Shown().SignInPostback(
        [self] {
            if (self)
                self->Hide();
        },
        [self](std::int64_t, const std::string& why) {
            foundation::Logger::Warning("GDPR Feature", "The agreement could not be noted: " + why);
            ShowToast(NotificationType::Warning, "QNGC_GDPR_SIGN_UP_ERROR");
            if (self)
                self->ShowWaiting(false);
        });
}

}  // namespace framework
