#pragma once

#include <string>

#include "engine/objects/Object.h"

namespace game {

// Says something above a button, for two seconds.
engine::Ref<engine::Object> ShowHint(engine::Object& button, const std::string& text);

}  // namespace game
