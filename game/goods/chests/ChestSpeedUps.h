#pragma once

#include <cstdint>

// Players can open a chest sooner by watching ads. Subscribers don't need ads and save more time at once. After a
// number of speed-ups there is a pause.
namespace game::ChestSpeedUps {

std::int64_t Seconds();    // how much time one speed-up saves
int Used();                // speed-ups used since the last pause
int Most();                // how many speed-ups are possible between two pauses
std::int64_t PauseLeft();  // seconds until the pause ends; 0 if there is none
void Use(int place);       // speeds up the chest that opens in this place; does nothing during a pause
void ResetAllTimers();

}  // namespace game::ChestSpeedUps
