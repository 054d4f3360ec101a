#include "game/units/shots/Healer.h"

#include "engine/objects/Pick.h"
#include "game/common/PlayParticle.h"

namespace game {

void Healer::Describe(engine::Archive& archive) {
    DistanceFightUnit::Describe(archive);
    archive("healEffect", healEffect);
}

void Healer::TickCoolDownEffect() {
    if (healEffect)
        healEffect->Play();
}

}  // namespace game
