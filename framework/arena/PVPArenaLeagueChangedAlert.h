#pragma once

#include "framework/alerts/Alert.h"
#include "framework/alerts/AlertController.h"
#include "framework/arena/PVPArenaFeature.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace framework {

// The player has reached another league.
class PVPArenaLeagueChangedAlert : public Alert {
public:
    std::string Template() const override { return "live/LeagueUp"; }

    PVPArenaLeagueChange LeagueChange;
};

// Shows the way there: the bar fills up to the new league, and begins anew.
class PVPArenaLeagueChangedAlertController : public ClosableAlertController<PVPArenaLeagueChangedAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Task<> AnimateProgress();
    void ShowWay(int league);  // from it to the next
    float ShareOf(int league, int points) const;

    engine::Ref<engine::Text> titleText, pointsText, previousLeaguePointsText, currentLeaguePointsText;
    engine::Ref<engine::Image> leagueIcon, progress, previousLeagueIcon, currentLeagueIcon;
    engine::Ref<engine::Button> okButton;
};

}  // namespace framework
