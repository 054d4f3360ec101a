#pragma once

#include <vector>

#include "framework/clans/data/BadgesConfig.h"

namespace framework {
class CoreBadge;

// A badge in a list: a level that its owner has reached or, if locked, the next one that he could reach.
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
