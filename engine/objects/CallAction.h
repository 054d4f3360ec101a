#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Json.h"

namespace engine {

class Object;

// Calls what a component of the target registered with Archive::Action. Every object also knows SetActive.
// Throws for an unknown name and an unfit value.
void CallAction(Object& target, std::string_view action, const Json& value);

// Throws the same without calling anything. A null value stands for one that comes with the event.
void CheckAction(Object& target, std::string_view action, const Json& value);

// What is wrong with the actions that the components of an object, and of all below it, would call.
std::vector<std::string> BrokenActions(const Object& top);

}  // namespace engine
