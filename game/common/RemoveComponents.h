/*
 * Declares the removal of an object's components by their class names.
 */
#pragma once

#include <string>
#include <vector>

namespace engine {
class Object;
}

namespace game {

void RemoveComponents(const engine::Object& object, const std::vector<std::string>& classes);

}  // namespace game
