#pragma once

#include <string>

namespace engine {
class Object;
class Text;
}  // namespace engine

namespace game {

// Says something above a button for two seconds, or until the button goes or something else is said.
engine::Text& ShowHint(engine::Object& button, const std::string& text);

}  // namespace game
