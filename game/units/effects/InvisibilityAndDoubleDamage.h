#pragma once

#include "engine/core/Clock.h"
#include "game/units/Effect.h"
#include "game/units/EffectParam.h"
#include "game/units/effects/Looks.h"
#include "game/units/fight/FightUnit.h"

namespace game {

// Cloak and dagger: its owner becomes invisible, and a blow from hiding does extra damage. Once visible, it must stay
// out of fights for CoolDown seconds before it can hide again.
class InvisibilityAndDoubleDamage : public Effect {
public:
    std::string_view TextKey() const override { return "EFFECT_CLOAK_AND_DAGGER"; }
    std::vector<std::string_view> RequireParams() const override {
        return {EffectParam::CoolDown, EffectParam::IncreaseDamage};
    }
    EffectCategory GetCategory() const override { return EffectCategory::CoolDown; }

    engine::Task<> InvokeEffect(Hit hit, const EffectModel& with) const override {
        auto* unit = dynamic_cast<FightUnit*>(hit.attacker.Get());
        while (unit) {
            co_await Hide(*unit, with[EffectParam::IncreaseDamage]);
            float peace = 0;
            do {
                co_await engine::NextFrame();
                peace += engine::Clock::Get().Delta();
                if (unit->AttackTarget() || !unit->Attackers.AttackedTowers().IsEmpty())
                    peace = 0;
            } while (peace < with[EffectParam::CoolDown]);
        }
    }

protected:
    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        return {with[EffectParam::CoolDown], with[EffectParam::IncreaseDamage]};
    }

private:
    engine::Task<> Hide(FightUnit& unit, float harder) const {
        constexpr engine::Color cloaked{1, 1, 1, 0.45f};
        const Looks pale(unit, 1, cloaked);
        unit.IsInvisibility = true;
        unit.IncreaseDamage = unit.Attack * (harder - 1);
        bool isHurt = false;  // negative damage gives hit points back, and doesn't count
        const auto hurt = unit.OnDecrementHp.Subscribe([&isHurt](float damage, bool) { isHurt |= damage > 0; });
        co_await engine::Until(
            [&unit, &isHurt] { return !unit.IsInvisibility || isHurt || !unit.Attackers.AttackedTowers().IsEmpty(); });
        unit.IsInvisibility = false;
        unit.IncreaseDamage = 0;
    }
};

}  // namespace game
