#pragma once

namespace game {

void RegisterEffects();  // registers the special abilities, and the component that shows them

}  // namespace game
