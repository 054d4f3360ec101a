#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/clans/badges/NewPlayerBadgeAlert.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace framework {
class PlayerInfoBadgeController;

// Lets the player wear a new badge beside his name. Only subscribers may do so; others are offered a subscription.
class NewPlayerBadgeAlertController : public ClosableAlertController<NewPlayerBadgeAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    void OnConfirmButtonClick();
    void Wear();
    void ComeBack();

    engine::Ref<engine::Image> badgeImage, badgeLightImage, confirmImage, backImage;
    engine::Ref<engine::Text> titleText, descriptionText, confirmText;
    engine::Ref<PlayerInfoBadgeController> infoController;
    engine::Ref<engine::Button> confirmButton;
    engine::Ref<engine::Object> crown;
};

}  // namespace framework
