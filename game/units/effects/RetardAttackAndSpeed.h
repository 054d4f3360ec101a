#pragma once

#include "game/units/effects/SlowingEffect.h"

namespace game {

// The target walks and attacks more slowly for a while.
class RetardAttackAndSpeed : public SlowingEffect {
public:
    RetardAttackAndSpeed() : SlowingEffect(Slow::Both, EffectParam::PercentRetardAttack) {}
};

}  // namespace game
