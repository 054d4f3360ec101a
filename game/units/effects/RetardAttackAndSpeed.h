#pragma once

#include "game/units/Effect.h"
#include "game/units/effects/Looks.h"
#include "game/units/fight/FightUnit.h"

namespace game {

// The target does everything slowly for a while.
class RetardAttackAndSpeed : public Effect {
public:
    std::string_view TextKey() const override { return "EFFECT_SLOWING"; }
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
        const auto steps = unit->Speed.Scale(factor);
        const auto blows = unit->AttackTime.Scale(1 / factor);
        co_await engine::Seconds(with[EffectParam::Duration]);
    }

protected:
    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        return {with[EffectParam::PercentRetardAttack] * 100, with[EffectParam::Duration],
                with[EffectParam::Chance] * 100};
    }
};

}  // namespace game
