#pragma once

#include <string>
#include <vector>

namespace engine {
class Object;
}

namespace game {

// Ends the components of these classes; their object stays.
void RemoveComponents(const engine::Object& object, const std::vector<std::string>& classes);

}  // namespace game
