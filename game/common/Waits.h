#pragma once

#include <functional>

#include "engine/core/Task.h"

namespace game {

// Both return true if the time is up, and false if the wait has ended earlier.
engine::Task<bool> WaitUntilOrTimeLeft(std::function<bool()> predicate, float time);  // seconds of game time

// The time limit ignores the game's speed, but stops while the game is paused.
engine::Task<bool> WaitWhileOrTimeLeft(std::function<bool()> predicate, float time);

}  // namespace game
