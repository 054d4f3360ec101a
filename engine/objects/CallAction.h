#pragma once

#include <string_view>

#include "engine/base/Json.h"

namespace engine {

class Object;

// Calls what a component of the target registered with Archive::Action. Every object also knows SetActive.
// Throws for an unknown name and an unfit value.
void CallAction(Object& target, std::string_view action, const Json& value);

}  // namespace engine
