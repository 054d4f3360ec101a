#pragma once

#include "game/units/Effect.h"
#include "game/units/EffectParam.h"
#include "game/units/Surroundings.h"
#include "game/units/effects/EffectsUnit.h"

namespace game {

// The hit damages the target, and everything around it that belongs to the target's player.
class AreaDamageEffect : public Effect {
public:
    std::string_view TextKey() const override { return "EFFECT_SPLASH"; }
    std::vector<std::string_view> RequireParams() const override { return {EffectParam::Chance, EffectParam::Radius}; }
    bool CanAttack() const override { return false; }
    bool IsRepeated() const override { return true; }  // a unit that is splashing others can be splashed itself
    EffectName PlayAnimationEffect() const override { return EffectName::Splash; }

    engine::Task<> InvokeEffect(Hit hit, const EffectModel& with) const override {
        if (hit.attacker)
            hit.attacker->Effects.AddEffect(*this, Show());
        const float attack = hit.attacker->Attack;
        for (MapObject* hurt :
             Surroundings(*hit.target).FindObjectsInRadiusImmediate(with[EffectParam::Radius], Whose::Mine))
            if (hurt->Exists() && !hurt->isNotDestroy)
                hurt->DecrementHp(attack, true);
        co_return;
    }

protected:
    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        return {with[EffectParam::Radius]};
    }

private:
    engine::Task<> Show() const { co_await engine::Seconds(1.2f); }
};

class AreaDamageWithoutSplashEffect : public AreaDamageEffect {
public:
    EffectName PlayAnimationEffect() const override { return EffectName::none; }
};

}  // namespace game
