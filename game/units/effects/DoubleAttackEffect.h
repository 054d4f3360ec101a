#pragma once

#include "game/units/Effect.h"
#include "game/units/EffectParam.h"
#include "game/units/SpineAnimation.h"
#include "game/units/fight/FightUnit.h"

namespace game {

// After a hit, its owner quickly attacks again, up to CountShoot times in all.
class DoubleAttackEffect : public Effect {
public:
    std::string_view TextKey() const override { return "EFFECT_DOUBLE_SHOT"; }
    std::vector<std::string_view> RequireParams() const override {
        return {EffectParam::Chance, EffectParam::CountShoot};
    }

    // Several units can do this to one target at the same time.
    bool IsRepeated() const override { return true; }

    engine::Task<> InvokeEffect(Hit hit, const EffectModel& with) const override {
        if (hit.attacker && !hit.attacker->Effects.CheckEffect(*this))
            hit.attacker->Effects.AddEffect(*this, Shoot(hit, static_cast<int>(with[EffectParam::CountShoot]) - 1));
        co_return;
    }

protected:
    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        return {with[EffectParam::Chance] * 100};
    }

private:
    engine::Task<> Shoot(Hit hit, int times) const {
        const engine::Ref<SpineAnimation> body = hit.attacker->spineAnimation;
        for (; times > 0; --times) {
            co_await engine::Seconds(0.3f);
            if (auto* unit = dynamic_cast<FightUnit*>(hit.attacker.Get())) {
                // Wait for a blow that has already begun: a new one would cancel it.
                co_await engine::Until([&body] { return !body || !body->IsStriking(); });
                if (unit->AttackTarget() && unit->IsInReach(*unit->AttackTarget()))
                    unit->AttackWithPlaySpine(false);
            } else if (auto* tower = dynamic_cast<IAttacker*>(hit.attacker.Get())) {
                tower->DecrementHpOnTarget({.attacker = hit.attacker, .target = hit.target, .isUseEffect = false});
            }
        }
    }
};

}  // namespace game
