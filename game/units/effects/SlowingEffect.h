/*
 * Scales a fighter's Speed and AttackTime by a factor whose parameter the subclass names, and
 * holds the changes in locals of a coroutine for Duration seconds.
 */
#pragma once

#include "game/units/Effect.h"
#include "game/units/EffectParam.h"
#include "game/units/effects/EffectsUnit.h"
#include "game/units/effects/Looks.h"
#include "game/units/fight/FightUnit.h"

namespace game {

// Slows the target's steps, its attacks, or both for a while. Each subclass says which.
class SlowingEffect : public Effect {
public:
    std::string_view TextKey() const override { return "EFFECT_SLOWING"; }
    std::vector<std::string_view> RequireParams() const override {
        return {EffectParam::Chance, EffectParam::Duration, factor};
    }
    bool HoldsBack() const override { return true; }
    EffectName PlayAnimationEffect() const override { return EffectName::Chill; }

    engine::Task<> InvokeEffect(Hit hit, const EffectModel& with) const override {
        const float left = with[factor];
        auto* unit = dynamic_cast<FightUnit*>(hit.target.Get());
        // The factor must be positive because it is a divisor below. Targets that aren't fighters
        // are left alone.
        if (!unit || left <= 0)
            co_return;
        const Looks looks(*unit, left);
        const auto steps = unit->Speed.Scale(slow == Slow::Blows ? 1 : left);
        // AttackTime is the time between blows, so slowing divides: a factor of 0.5 halves Speed
        // but doubles AttackTime.
        const auto blows = unit->AttackTime.Scale(slow == Slow::Steps ? 1 : 1 / left);
        // The locals above are named so that they live through this wait; temporaries would be
        // gone at once.
        co_await engine::Seconds(with[EffectParam::Duration]);
    }

protected:
    enum class Slow { Steps, Blows, Both };

    SlowingEffect(Slow slow, std::string_view factor) : slow(slow), factor(factor) {}

    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        return {with[factor] * 100, with[EffectParam::Duration], with[EffectParam::Chance] * 100};
    }

private:
    Slow slow;
    std::string_view factor;  // names the parameter that says which share of the speed is left
};

}  // namespace game
