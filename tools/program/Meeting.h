#pragma once

#include <string>

#include "engine/core/Task.h"

namespace tools {

// What games do that play by themselves and meet others.
// From the start on: without a window frames come as fast as they can, and no service answers so soon.
engine::Task<> KeepPace(float pace);
engine::Task<> Register(std::string name);  // only who has a name meets others

}  // namespace tools
