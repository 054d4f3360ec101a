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

// If the player has risen, he gets the rewards of his new leagues when the alert closes, no matter how it is closed.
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
