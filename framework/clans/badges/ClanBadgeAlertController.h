#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/clans/badges/ClanBadgeAlert.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {

class ClanBadgeAlertController : public ClosableAlertController<ClanBadgeAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Ref<engine::Image> badgeImage;
    engine::Ref<engine::Text> titleText, descriptionText;
};

}  // namespace framework
