#pragma once

#include "game/units/Effect.h"
#include "game/units/EffectParam.h"
#include "game/units/IAttacker.h"
#include "game/units/Surroundings.h"
#include "game/units/fight/FightUnit.h"

namespace game {

// A volley: attacks several enemies in reach at once, instead of one.
class MassShootingEffect : public Effect {
public:
    std::string_view TextKey() const override { return "EFFECT_MULTI_TARGET"; }
    std::vector<std::string_view> RequireParams() const override {
        return {EffectParam::Chance, EffectParam::CountTarget};
    }
    EffectCategory GetCategory() const override { return EffectCategory::StartAttack; }
    bool CanAttack() const override { return false; }

    engine::Task<> InvokeEffect(Hit hit, const EffectModel& with) const override {
        auto* attacker = dynamic_cast<IAttacker*>(hit.attacker.Get());
        if (!attacker)
            co_return;
        constexpr float inside = 0.3f;  // fighters leave out the edge of their reach, because enemies keep walking
        const float reach = attacker->AttackDistance() - (dynamic_cast<FightUnit*>(attacker) ? inside : 0);
        auto left = static_cast<int>(with[EffectParam::CountTarget]);
        for (MapObject* enemy : Surroundings(*hit.attacker.Get()).FindObjectsInRadiusImmediate(reach, Whose::Enemies))
            if (enemy->Exists() && enemy->CanBeAttacked() && left-- > 0)
                attacker->DecrementHpOnTarget({.attacker = hit.attacker, .target = enemy, .isUseEffect = false});
        const auto rest = attacker->PauseAttack.Hold();
        co_await engine::Seconds(attacker->AttackTime);
    }

protected:
    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        return {with[EffectParam::CountTarget]};
    }
};

}  // namespace game
