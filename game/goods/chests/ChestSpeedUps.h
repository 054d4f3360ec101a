#pragma once

#include <cstdint>

// A film opens a chest sooner, and so does the subscription, in longer steps. After some of them there is a pause.
namespace game::ChestSpeedUps {

std::int64_t Seconds();    // that one saves
int Used();                // since the last pause
int Most();                // then comes the next one
std::int64_t PauseLeft();  // seconds; 0: there is none
void Use(int place);       // of the chest that opens in the menu
void ResetAllTimers();     // none was used, and there is no pause

}  // namespace game::ChestSpeedUps
