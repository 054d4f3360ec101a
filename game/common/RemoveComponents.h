#pragma once

#include <string>
#include <vector>

namespace engine {
class Object;
}

namespace game {

// Destroys the components of these classes and keeps their object.
void RemoveComponents(const engine::Object& object, const std::vector<std::string>& classes);

}  // namespace game
