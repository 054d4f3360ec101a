/*
 * Slows just the target's blows through SlowingEffect, with a text of its own.
 */
#pragma once

#include "game/units/effects/SlowingEffect.h"

namespace game {

class RetardAttackEffect : public SlowingEffect {
public:
    RetardAttackEffect() : SlowingEffect(Slow::Blows, EffectParam::PercentRetardAttack) {}

    std::string_view TextKey() const override { return "EFFECT_SLOWING_ATTACK"; }

protected:
    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        // The order differs from the base class, which puts the chance last.
        return {with[EffectParam::Chance], with[EffectParam::PercentRetardAttack], with[EffectParam::Duration]};
    }
};

}  // namespace game
