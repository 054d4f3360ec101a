#pragma once

#include "game/units/Effect.h"
#include "game/units/EffectParam.h"

namespace game {

class BlockEffect : public Effect {
public:
    std::string_view TextKey() const override { return "EFFECT_BLOCK"; }
    std::vector<std::string_view> RequireParams() const override { return {EffectParam::Chance}; }
    EffectCategory GetCategory() const override { return EffectCategory::AttackForMe; }

    engine::Task<> InvokeEffect(Hit hit, const EffectModel& with) const override {
        hit.target->DecrementHp(-hit.damage, false);
        co_return;
    }

protected:
    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        return {with[EffectParam::Chance] * 100, with[EffectParam::Chance] * 100};
    }
};

}  // namespace game
