#pragma once

#include "game/units/Effect.h"
#include "game/units/EffectParam.h"

namespace game {

class CryticalEffect : public Effect {
public:
    std::string_view TextKey() const override { return "EFFECT_CRITICAL_CHANCE"; }
    std::vector<std::string_view> RequireParams() const override {
        return {EffectParam::Chance, EffectParam::IncreaseDamage};
    }

    engine::Task<> InvokeEffect(Hit hit, const EffectModel& with) const override {
        // Only the extra damage: the ordinary hit still follows.
        hit.Hurt(hit.attacker->Attack * (with[EffectParam::IncreaseDamage] - 1));
        co_return;
    }

protected:
    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        return {with[EffectParam::Chance] * 100};
    }
};

}  // namespace game
