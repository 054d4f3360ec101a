#pragma once

namespace game {

void RegisterEffects();

}  // namespace game
