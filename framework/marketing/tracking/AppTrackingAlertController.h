#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/marketing/tracking/AppTrackingAlert.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace framework {

// Closing the alert without an answer counts as "not now".
class AppTrackingAlertController : public ClosableAlertController<AppTrackingAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnDestroy() override;

    engine::Ref<engine::Image> iconImage;
    engine::Ref<engine::Button> allowButton, notNowButton;
    engine::Ref<engine::Text> gameParagraphText;
    std::string gameParagraphKey = "TRACKING_TEXT";

private:
    void Decide(void (AppTrackingAlert::*decision)() const);

    bool Showed = true;  // true: the alert is visible and not answered yet
};

}  // namespace framework
