#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Json.h"

namespace engine {

class Object;

// Calls an action that a component of the target has registered with Archive::Action. Every object also has SetActive.
// Throws if the name is unknown or the value doesn't fit.
void CallAction(Object& target, std::string_view action, const Json& value);

// Throws what CallAction would throw, but calls nothing. Null stands for a value that an event will provide.
void CheckAction(Object& target, std::string_view action, const Json& value);

std::vector<std::string> BrokenActions(const Object& top);

}  // namespace engine
