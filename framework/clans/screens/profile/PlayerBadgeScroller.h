#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "framework/arena/gameserver/LocalPlayer.h"
#include "framework/clans/screens/badges/BadgeItem.h"

namespace framework {
class IPlayerProfile;
class PlayerBadgesStorage;
class Rows;
class ScrollPaginator;

// A player's badges in one line. Scrolling always stops at a whole badge. From there, focusedItemCount badges are
// opaque, and all others are faded.
class PlayerBadgeScroller : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    int focusedItemCount = 6;
    float focusedItemOpacity = 1, unfocusedItemOpacity = 0.5f;

    void UpdateBadges(const IPlayerProfile& profile, const PlayerBadgesStorage& badges);
    int BadgeCount() const { return static_cast<int>(items.size()); }
    engine::Event<const ActiveBadge&> OnBadgeSelected;  // the argument is the first visible badge

private:
    void OnPageSelected(int index);

    std::vector<BadgeItem> items;
    engine::Ref<Rows> rows;
    engine::Ref<ScrollPaginator> paginator;
};

}  // namespace framework
