#pragma once

#include "game/units/Effect.h"

namespace game {

// Now and then a hit counts several times.
class CryticalEffect : public Effect {
public:
    std::string_view TextKey() const override { return "EFFECT_CRITICAL_CHANCE"; }
    std::vector<std::string_view> RequireParams() const override {
        return {EffectParam::Chance, EffectParam::IncreaseDamage};
    }

    engine::Task<> InvokeEffect(Hit hit, const EffectModel& with) const override {
        hit.Hurt(hit.attacker->Attack * (with[EffectParam::IncreaseDamage] - 1));  // the hit itself follows
        co_return;
    }

protected:
    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        return {with[EffectParam::Chance] * 100};
    }
};

}  // namespace game
