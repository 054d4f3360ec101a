#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/backend/consent/GDPRAlert.h"

namespace engine {
class Button;
class Object;
}  // namespace engine

namespace framework {

// Can only be left by agreeing.
class GDPRAlertController : public ClosableAlertController<GDPRAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Button> termsButton, privacyButton, signUpButton;
    engine::Ref<engine::Object> signUpTitle, signUpLoader;

private:
    void SignUp();
    void ShowWaiting(bool waits);
};

}  // namespace framework
