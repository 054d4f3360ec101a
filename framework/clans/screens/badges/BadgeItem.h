#pragma once

#include <vector>

#include "framework/clans/data/BadgesConfig.h"

namespace framework {
class CoreBadge;

// A badge in a list. It shows `level`, which its owner has reached. If locked, it shows the next level, which he can
// still reach.
struct BadgeItem {
    const CoreBadge* badge = nullptr;  // null: an empty place
    int level = 0;
    bool locked = false;
    bool active = false;  // true if the owner wears the badge beside his name

    BadgeOffsetType Offset() const { return locked ? BadgeOffsetType::NextIcon : BadgeOffsetType::CurrentIcon; }
};

// Adds the reached levels: all of them if the badge shows them separately, otherwise only the highest.
void AddReached(std::vector<BadgeItem>& items, const CoreBadge& badge, int level);

}  // namespace framework
