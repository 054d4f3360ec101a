#pragma once

#include <functional>

#include "engine/core/Task.h"

// Waits with an end. They give true when the time ran out: if (co_await WaitUntilOrTimeLeft(...)) ...
// The condition is asked once a frame, the first time at once.
namespace game {

engine::Task<bool> WaitUntilOrTimeLeft(std::function<bool()> predicate, float time);  // game time

// The time passes at its usual pace whatever the scale, but not while the game is paused.
engine::Task<bool> WaitWhileOrTimeLeft(std::function<bool()> predicate, float time);

}  // namespace game
