/*
 * Slows steps and blows by one shared factor, PercentRetardAttack, through SlowingEffect.
 */
#pragma once

#include "game/units/effects/SlowingEffect.h"

namespace game {

class RetardAttackAndSpeed : public SlowingEffect {
public:
    RetardAttackAndSpeed() : SlowingEffect(Slow::Both, EffectParam::PercentRetardAttack) {}
};

}  // namespace game
