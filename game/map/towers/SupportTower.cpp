/*
 * Extends the tower with a particle effect read from its archive, and plays it on a cool-down tick
 * if one is set.
 */
#include "game/map/towers/SupportTower.h"

#include "engine/objects/Pick.h"
#include "game/common/PlayParticle.h"

namespace game {

void SupportTower::Describe(engine::Archive& archive) {
    ProtectBuild::Describe(archive);
    archive("healEffect", healEffect);
}

void SupportTower::TickCoolDownEffect() {
    if (healEffect)
        healEffect->Play();
}

}  // namespace game
