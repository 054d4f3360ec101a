#pragma once

#include "game/units/Effect.h"
#include "game/units/effects/Looks.h"
#include "game/units/fight/FightUnit.h"

namespace game {

// The target strikes slowly for a while.
class RetardAttackEffect : public Effect {
public:
    std::string_view TextKey() const override { return "EFFECT_SLOWING_ATTACK"; }
    std::vector<std::string_view> RequireParams() const override {
        return {EffectParam::Chance, EffectParam::Duration, EffectParam::PercentRetardAttack};
    }
    bool HoldsBack() const override { return true; }
    EffectsUnit::EffectName PlayAnimationEffect() const override { return EffectsUnit::EffectName::Chill; }

    engine::Task<> InvokeEffect(Hit hit, const EffectModel& with) const override {
        const float factor = with[EffectParam::PercentRetardAttack];
        auto* unit = dynamic_cast<FightUnit*>(hit.target.Get());
        if (!unit || factor <= 0)
            co_return;
        const Looks slow(*unit, factor);
        const auto blows = unit->AttackTime.Scale(1 / factor);
        co_await engine::Seconds(with[EffectParam::Duration]);
    }

protected:
    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        return {with[EffectParam::Chance], with[EffectParam::PercentRetardAttack], with[EffectParam::Duration]};
    }
};

}  // namespace game
