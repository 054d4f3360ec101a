#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/clans/badges/BadgeAlert.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {

class BadgeAlertController : public ClosableAlertController<BadgeAlert> {
public:
    static constexpr const char *NewBadgeTitleKey = "CLANS_PLAYER_BADGES_NEW_REWARD",
                                *BadgeAboutTitleKey = "CLANS_BADGES_ABOUT_TITLE";
    static constexpr const char *OkButtonKey = "UNDERSTANDABLY", *NewBadgeButtonKey = "CLANS_BADGES_NEW_BADGE_BUTTON";

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Ref<engine::Image> badgeImage, badgeLightImage;
    engine::Ref<engine::Text> titleText, descriptionText, buttonText;
};

}  // namespace framework
