#pragma once

#include <vector>

#include "framework/clans/data/BadgesConfig.h"

namespace framework {
class CoreBadge;

// A badge of a list: a level that its owner has, or, locked, the one that he could reach next.
struct BadgeItem {
    const CoreBadge* badge = nullptr;  // none: an empty place
    int level = 0;                     // that he has reached
    bool locked = false;
    bool active = false;  // he wears it beside his name

    BadgeOffsetType Offset() const { return locked ? BadgeOffsetType::NextIcon : BadgeOffsetType::CurrentIcon; }
};

// Each level where they are shown one by one, else the highest.
void AddReached(std::vector<BadgeItem>& items, const CoreBadge& badge, int level);

}  // namespace framework
