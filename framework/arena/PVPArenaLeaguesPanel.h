#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "foundation/Block.h"
#include "framework/screens/CorePanel.h"

namespace engine {
class Button;
class Image;
class ScrollView;
class Slider;
class Text;
}  // namespace engine

namespace framework {
class IPVPArenaLeagueConfiguration;

class PVPArenaLeaguesPanelOptions : public PanelOptions {
public:
    foundation::Block<> CloseHandler;
    foundation::Block<int> LeagueClickHandler;
    bool AnimateProgress = false;  // from the points before the last battle
    int Gained = 0;                // in that battle
};

class PVPArenaLeagueItemView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void SetData(const IPVPArenaLeagueConfiguration& league, bool isCurrent, bool isBadgeLeague, bool hasDivider);

    engine::Event<> Clicked;
    int currentLeaguePortraitHeight = 0;  // of the player's league, on a device that is held upright

private:
    engine::Ref<engine::Object> currentLeagueObject, badgeImage, rightDivider;
    engine::Ref<engine::Image> currentLeagueImage, seasonImage, pointsImage, rewardImage;
    engine::Ref<engine::Text> leagueText, leaguePoints;
    engine::Ref<engine::Button> badgeButton;
    int league = 0;
};

// The whole ladder, and how far the player has come on it. After a battle it shows the way there.
class PVPArenaLeaguesPanel : public CorePanelWithOptions<PVPArenaLeaguesPanelOptions> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    // Each league lies in the middle of its part of the way; past the last one it goes on for a while.
    static float CalculateValueFromPoints(const std::vector<int>& leagues, int points);

private:
    void UpdateData();
    engine::Task<> ShowOwnLeague(engine::Ref<engine::Object> item);

    engine::Ref<engine::ScrollView> list;
    engine::Ref<PVPArenaLeagueItemView> item;  // the sample
    engine::Ref<engine::Slider> progressSlider, secondSlider;
    engine::Ref<engine::Text> currentPoints;
    engine::Ref<engine::Image> pointsIcon;
};

}  // namespace framework
