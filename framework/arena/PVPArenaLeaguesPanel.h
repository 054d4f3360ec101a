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
    // True: the bar moves from the points before the last battle to the present ones. Then the page closes, unless the
    // player has touched the screen.
    bool AnimateProgress = false;
    int Gained = 0;  // by how much that battle has changed the points
};

class PVPArenaLeagueItemView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void SetData(const IPVPArenaLeagueConfiguration& league, bool isCurrent, bool isBadgeLeague, bool hasDivider);

    engine::Event<> Clicked;
    // The height of the row with the player's own league on an upright device; 0: like the others.
    int currentLeaguePortraitHeight = 0;

private:
    engine::Ref<engine::Object> currentLeagueObject, badgeImage, rightDivider;
    engine::Ref<engine::Image> currentLeagueImage, seasonImage, pointsImage, rewardImage;
    engine::Ref<engine::Text> leagueText, leaguePoints;
    engine::Ref<engine::Button> badgeButton;
    int league = 0;
};

class PVPArenaLeaguesPanel : public CorePanelWithOptions<PVPArenaLeaguesPanelOptions> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    // The position of `points` on the bar: 0 is its beginning, and 1 its end. Each league's mark is in the middle of
    // its part of the bar. After the last mark, the bar goes on for some more points.
    static float CalculateValueFromPoints(const std::vector<int>& leagues, int points);

private:
    void UpdateData();
    engine::Task<> GoOn(float arrivesAfter);
    engine::Task<> ShowOwnLeague(engine::Ref<engine::Object> item);

    engine::Ref<engine::ScrollView> list;
    engine::Ref<PVPArenaLeagueItemView> item;
    engine::Ref<engine::Slider> progressSlider, secondSlider;
    engine::Ref<engine::Text> currentPoints;
    engine::Ref<engine::Image> pointsIcon;
};

}  // namespace framework
