#pragma once

namespace game {

void RegisterEffects();  // what shows and does the special abilities

}  // namespace game
