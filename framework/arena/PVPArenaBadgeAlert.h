#pragma once

#include <memory>
#include <string>
#include <utility>

#include "framework/alerts/Alert.h"
#include "framework/alerts/AlertController.h"

namespace engine {
class Image;
class Text;
struct Sprite;
}  // namespace engine

namespace framework {

class PVPArenaBadgeAlert : public Alert {
public:
    PVPArenaBadgeAlert(int league, std::shared_ptr<const engine::Sprite> icon)
        : League(league), Icon(std::move(icon)) {}
    std::string Template() const override { return "live/ArenaBadge"; }
    virtual const char* DescriptionKey() const { return "PVP_ARENA_BADGE_ALERT_DESC"; }

    const int League;
    const std::shared_ptr<const engine::Sprite> Icon;  // null: the template's own picture is shown
};

class PVPArenaTopLeagueBadgeAlert : public PVPArenaBadgeAlert {
public:
    using PVPArenaBadgeAlert::PVPArenaBadgeAlert;
    std::string Template() const override { return "live/ArenaTopBadge"; }
    const char* DescriptionKey() const override { return "PVP_ARENA_TOP_LEAGUE_BADGE_DESC"; }
};

class PVPArenaBadgeAlertController : public ClosableAlertController<PVPArenaBadgeAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Ref<engine::Text> descText;
    engine::Ref<engine::Image> iconView;
};

}  // namespace framework
