#pragma once

#include <cstdint>

#include "game/data/chests/ArenaChestCycle.h"

// The free chests of the shop, which fill again after a while: Bonus for everybody, Pro for subscribers, Ads for them
// and for players who have watched enough ads.
namespace game::FreeChests {

int IdOf(ArenaChestCycle type);  // the number of this chest in the save
std::int64_t TimeLeft(ArenaChestCycle type);
// How many more ads the player must watch for the Ads chest; ads that he watches while it fills don't count.
int AdsMissing();
bool NeedsOnlyTime(ArenaChestCycle type);  // false: the player must also watch ads, or subscribe
bool IsReady(ArenaChestCycle type);
// Gives the player the chest's contents, which a screen then finds in OfferRewards::opened. Returns false if the chest
// isn't ready.
bool OpenChest(ArenaChestCycle type);

}  // namespace game::FreeChests
