#pragma once

#include <cstdint>

#include "game/data/chests/ArenaChestCycle.h"

// The chests that the shop gives for nothing, again and again: one for everybody (Bonus), one for whoever has watched
// enough films (Ads), one for subscribers (Pro).
namespace game::FreeChests {

int IdOf(ArenaChestCycle type);               // in the save
std::int64_t TimeLeft(ArenaChestCycle type);  // until it is full again
int FilmsMissing();                           // for the films' chest; those seen while it fills do not count
bool NeedsOnlyTime(ArenaChestCycle type);     // else films must be seen, too, or he must subscribe
bool IsReady(ArenaChestCycle type);
bool OpenChest(ArenaChestCycle type);  // gives what is in it: OfferRewards has it to show; false: it is not ready

}  // namespace game::FreeChests
