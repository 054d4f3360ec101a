#pragma once

#include <string>

#include "engine/core/Task.h"

namespace tools {

// Lets the game run `pace` times as fast as real time until it ends. Without a window, frames would otherwise run so
// fast that no service could answer in time.
engine::Task<> KeepPace(float pace);
engine::Task<> Register(std::string name);  // registers the player's name, without which he can't meet others

}  // namespace tools
