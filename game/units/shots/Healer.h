#pragma once

#include "game/units/shots/DistanceFightUnit.h"

namespace game {
class PlayParticle;

// A ranged unit that plays an effect each time it has healed somebody.
class Healer : public DistanceFightUnit {
public:
    std::string_view KindName() const override { return "DistanceFightUnit"; }  // goals count healers as ranged units
    void Describe(engine::Archive& archive) override;

    void TickCoolDownEffect() override;

private:
    engine::Ref<PlayParticle> healEffect;
};

}  // namespace game
