/*
 * Connects the buttons of the consent alert with the sign-up callback that the alert carries.
 */
#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/backend/consent/GDPRAlert.h"

namespace engine {
class Button;
}

namespace framework {
class ButtonLoaderAnimator;

// The player can close this alert only by agreeing.
class GDPRAlertController : public ClosableAlertController<GDPRAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Button> termsButton, privacyButton, signUpButton;
    engine::Ref<ButtonLoaderAnimator> signUpLoader;

private:
    void SignUp();
    void Ask();
    // Tells the player about the failure and unlocks the button; the alert is hidden only after a
    // success.
    void OnFailed(std::int64_t code, const std::string& why);
};

}  // namespace framework
