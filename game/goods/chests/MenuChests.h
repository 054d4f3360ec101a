#pragma once

#include <cstdint>

#include "game/data/chests/ChestRecords.h"
#include "game/goods/Purchase.h"

// Chests that were won wait in the places of the menu. One at a time opens, by the trusted clock.
namespace game::MenuChests {

int Places();
bool HasRoom();                    // one of them is free
bool Add(std::int64_t idChest);    // false: every place is taken
void Keep(std::int64_t idChest);   // until a place is free
void AddKept();                    // as many as there is room for
const RewardChest* At(int place);  // none: the place is free

int Opening();                     // the place whose chest opens now; -1: none
void StartChestWait(int place);    // nothing while another one opens
std::int64_t TimeLeft(int place);  // of the one that opens, else its whole time
bool IsReady(int place);
bool OpenChest(int place);                           // gives what is in it, and frees the place; false: it is not ready
void Clear(int place);                               // gives nothing
void SpeedUpTimer(int place, std::int64_t seconds);  // the one that opens
Purchase OpenNow(int place);                         // for crystals

}  // namespace game::MenuChests
