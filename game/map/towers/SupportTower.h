/*
 * Declares a tower that differs from ProtectBuild just by an optional effect for its cool-down
 * ticks.
 */
#pragma once

#include "game/map/towers/ProtectBuild.h"

namespace game {
class PlayParticle;

class SupportTower : public ProtectBuild {
public:
    void Describe(engine::Archive& archive) override;

    void TickCoolDownEffect() override;

private:
    engine::Ref<PlayParticle> healEffect;
};

}  // namespace game
