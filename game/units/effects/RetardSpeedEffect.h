/*
 * Slows just the target's steps, by the factor in PercentRetardSpeed, through SlowingEffect.
 */
#pragma once

#include "game/units/effects/SlowingEffect.h"

namespace game {

class RetardSpeedEffect : public SlowingEffect {
public:
    RetardSpeedEffect() : SlowingEffect(Slow::Steps, EffectParam::PercentRetardSpeed) {}
};

}  // namespace game
