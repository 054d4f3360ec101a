#pragma once

#include "game/units/effects/SlowingEffect.h"

namespace game {

// The target walks more slowly for a while.
class RetardSpeedEffect : public SlowingEffect {
public:
    RetardSpeedEffect() : SlowingEffect(Slow::Steps, EffectParam::PercentRetardSpeed) {}
};

}  // namespace game
