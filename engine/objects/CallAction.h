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

// Throws the same errors as CallAction, but calls nothing. Pass null as the value if an event will provide it.
void CheckAction(Object& target, std::string_view action, const Json& value);

// Describes every broken action that the components of an object, and of all objects below it, would call.
std::vector<std::string> BrokenActions(const Object& top);

}  // namespace engine
