/*
 * Declares the view of an ErrorAlert: Describe binds the parts of the template, which OnStart then
 * fills with the alert's texts and connects to the click.
 */
#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/alerts/ErrorAlert.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {

class ErrorAlertController : public ClosableAlertController<ErrorAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Text> headerText, descriptionText, acceptButtonText;
    engine::Ref<engine::Button> acceptButton;

private:
    void OnAcceptButtonClick();
};

}  // namespace framework
