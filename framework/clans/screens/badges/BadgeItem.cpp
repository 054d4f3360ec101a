#include "framework/clans/screens/badges/BadgeItem.h"

#include <algorithm>

#include "engine/picture/Sprite.h"
#include "framework/clans/badges/CoreBadge.h"

namespace framework {

void AddReached(std::vector<BadgeItem>& items, const CoreBadge& badge, int level) {
    const int last = std::min(level, badge.MaxLevel());
    if (last < 1)
        return;
    for (int reached = badge.ShouldSplitLevels() ? 1 : last; reached <= last; ++reached)
        items.push_back({&badge, reached});
}

}  // namespace framework
