#pragma once

#include <functional>

#include "engine/core/Task.h"

// Waits for conditions that are asked once a frame, the first time at once.
namespace game {

// These have an end, and give true when the time ran out: if (co_await WaitUntilOrTimeLeft(...)) ...
engine::Task<bool> WaitUntilOrTimeLeft(std::function<bool()> predicate, float time);  // game time

// The time passes at its usual pace whatever the speed, but not while the game is paused.
engine::Task<bool> WaitWhileOrTimeLeft(std::function<bool()> predicate, float time);

}  // namespace game
