#pragma once

#include "game/units/shots/DistanceFightUnit.h"

namespace game {
class PlayParticle;

// A ranged unit that shows each time that it has healed others.
class Healer : public DistanceFightUnit {
public:
    std::string_view KindName() const override { return "DistanceFightUnit"; }  // goals count it among them
    void Describe(engine::Archive& archive) override;

    void TickCoolDownEffect() override;

private:
    engine::Ref<PlayParticle> healEffect;
};

}  // namespace game
