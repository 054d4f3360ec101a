/*
 * Takes the attacker's Attack value from the health of enemies within Radius around it, in endless
 * rounds with a wait of CoolDown seconds between them.
 */
#pragma once

#include "game/units/Effect.h"
#include "game/units/EffectParam.h"
#include "game/units/Surroundings.h"

namespace game {

class PassiveAreaDamageEffect : public Effect {
public:
    std::string_view TextKey() const override { return "EFFECT_AURA"; }
    std::vector<std::string_view> RequireParams() const override {
        return {EffectParam::Radius, EffectParam::CoolDown};
    }
    EffectCategory GetCategory() const override { return EffectCategory::CoolDown; }

    engine::Task<> InvokeEffect(Hit hit, const EffectModel& with) const override {
        // The loop has no exit of its own, so the rounds go on until whoever runs this task ends
        // it.
        while (true) {
            for (MapObject* enemy : Surroundings(*hit.attacker.Get())
                                        .FindObjectsInRadiusImmediate(with[EffectParam::Radius], Whose::Enemies))
                if (enemy->Exists() && !enemy->isNotDestroy)
                    enemy->DecrementHp(hit.attacker->Attack, true);
            // The wait follows the damage, so the first round hits at once: a CoolDown of 2 gives
            // rounds at 0, 2 and 4 seconds.
            co_await engine::Seconds(with[EffectParam::CoolDown]);
        }
    }

protected:
    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        return {with[EffectParam::Radius], ValueOf(owner, UpgradableParam::Attack), with[EffectParam::CoolDown]};
    }
};

}  // namespace game
