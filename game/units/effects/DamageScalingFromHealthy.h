#pragma once

#include <algorithm>
#include <cmath>

#include "game/units/Effect.h"
#include "game/units/EffectParam.h"

namespace game {

// Rage: the more its owner is hurt, the harder it hits.
class DamageScalingFromHealthy : public Effect {
public:
    std::string_view TextKey() const override { return "EFFECT_RAGE"; }
    std::vector<std::string_view> RequireParams() const override {
        return {EffectParam::MaxPercentValue, EffectParam::MinPercentValue, EffectParam::IncreaseDamage};
    }
    bool ConfirmByChance(const EffectModel& with) const override { return true; }

    engine::Task<> InvokeEffect(Hit hit, const EffectModel& with) const override {
        const float least = with[EffectParam::MinPercentValue], most = with[EffectParam::MaxPercentValue];
        const float health = hit.attacker->Health.DeltaHp();
        const float rage = most > least ? std::clamp((most - health) / (most - least), 0.0f, 1.0f) : health < most;
        const float more = with[EffectParam::IncreaseDamage] * rage * hit.attacker->Attack;
        if (more > 0)
            hit.Hurt(std::nearbyint(more * 100) / 100);
        co_return;
    }

protected:
    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        return {with[EffectParam::IncreaseDamage] * 100, with[EffectParam::MinPercentValue] * 100,
                with[EffectParam::MaxPercentValue] * 100};
    }
};

}  // namespace game
