/*
 * Declares the view of a YesNoAlert, whose texts come from the alert and whose colours come from
 * the configuration.
 */
#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/alerts/YesNoAlert.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace framework {

class YesNoAlertController : public ClosableAlertController<YesNoAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Text> header, message, okButtonText, cancelButtonText;
    engine::Ref<engine::Image> background, okButtonImage;
    engine::Ref<engine::Button> okButton, cancelButton;

private:
    // Needs the references that Describe binds, so it is called from OnStart.
    void Colour();
};

}  // namespace framework
