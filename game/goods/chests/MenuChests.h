#pragma once

#include <cstdint>

#include "game/data/chests/ChestRecords.h"
#include "game/goods/Purchase.h"

// The chests that the player has won wait in the places of the menu. Only one at a time opens.
namespace game::MenuChests {

int Places();
bool HasRoom();
bool Add(std::int64_t idChest);
void Keep(std::int64_t idChest);  // keeps a chest until a place is free
void AddKept();
const RewardChest* At(int place);

int Opening();                     // the place whose chest is opening now, or -1
void StartChestWait(int place);    // does nothing while another chest is opening
std::int64_t TimeLeft(int place);  // seconds left; its full time if it isn't opening yet
bool IsReady(int place);
bool OpenChest(int place);
void Clear(int place);
void SpeedUpTimer(int place, std::int64_t seconds);  // only has an effect on the chest that is opening
Purchase OpenNow(int place);

}  // namespace game::MenuChests
