#pragma once

#include <string>

namespace engine {
class Object;
}

namespace game {

// Coins or crystals fly from there to the counter that stands on the screen.
void LetMoneyFly(const std::string& kind, const engine::Object& from);

}  // namespace game
