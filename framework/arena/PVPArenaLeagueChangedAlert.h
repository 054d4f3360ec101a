#pragma once

#include "framework/alerts/Alert.h"
#include "framework/alerts/AlertController.h"
#include "framework/arena/PVPArenaFeature.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {

class PVPArenaLeagueChangedAlert : public Alert {
public:
    PVPArenaLeagueChangedAlert(const PVPArenaLeagueChange& change, bool canTakeLeagueReward)
        : LeagueChange(change), CanTakeLeagueReward(canTakeLeagueReward) {}
    std::string Template() const override { return LeagueChange.RisenUp() ? "live/LeagueUp" : "live/LeagueDown"; }

    const PVPArenaLeagueChange LeagueChange;
    const bool CanTakeLeagueReward;
};

// The player gets the rewards when the alert closes, no matter how.
class PVPArenaLeagueChangedAlertController : public ClosableAlertController<PVPArenaLeagueChangedAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    bool CanTakeReward() const;
    engine::Task<> AnimateProgress();
    void ShowWay(int league, int points);
    float ShareOf(int league, int points) const;

    engine::Ref<engine::Text> titleText, pointsText, previousLeaguePointsText, currentLeaguePointsText;
    engine::Ref<engine::Image> leagueIcon, progress, previousLeagueIcon, currentLeagueIcon, rewardIcon;
    engine::Ref<engine::Text> okButtonText;
    engine::Ref<engine::Image> pointsIcon, previousLeaguePointsIcon, currentLeaguePointsIcon;
    engine::Ref<engine::Object> currentLeaguePointsContainer, currentLeaguePointsPlaceholder;
};

}  // namespace framework
