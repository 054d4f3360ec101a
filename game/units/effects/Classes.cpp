#include "game/units/effects/Classes.h"

#include "engine/base/Classes.h"
#include "game/units/effects/EffectsUnit.h"

namespace game {

void RegisterEffects() { engine::Classes::Get().Add<EffectsUnit>("EffectsUnit"); }

}  // namespace game
