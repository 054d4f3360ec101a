#pragma once

#include <string>

namespace engine {
class Object;
class Text;
}  // namespace engine

namespace game {

// Shows a text above a button, long enough to read it. It disappears earlier if the button does, or if another hint is
// shown.
engine::Text& ShowHint(engine::Object& button, const std::string& text);

}  // namespace game
