#pragma once

#include <string>

namespace engine {
class Object;
}

namespace game {

// Says something above a button, for two seconds, or until something else is said.
void ShowHint(engine::Object& button, const std::string& text);

}  // namespace game
