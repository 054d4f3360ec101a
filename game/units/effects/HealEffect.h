#pragma once

#include "game/units/Effect.h"
#include "game/units/EffectParam.h"
#include "game/units/Surroundings.h"
#include "game/units/effects/EffectsUnit.h"
#include "game/units/fight/FightUnit.h"

namespace game {

// Regularly heals hurt fighters near its owner that belong to the same player, by a share of their present hit points.
// A fighter that has this ability heals itself, too.
class HealEffect : public Effect {
public:
    std::string_view TextKey() const override { return "EFFECT_HEAL"; }
    std::vector<std::string_view> RequireParams() const override {
        return {EffectParam::CoolDown, EffectParam::PercentHealHp, EffectParam::Radius};
    }
    EffectCategory GetCategory() const override { return EffectCategory::CoolDown; }
    EffectName PlayAnimationEffect() const override { return EffectName::Heal; }

    engine::Task<> InvokeEffect(Hit hit, const EffectModel& with) const override {
        const float share = with[EffectParam::PercentHealHp];
        if (share <= 0 || share >= 1)
            co_return;
        while (true) {
            co_await engine::Seconds(with[EffectParam::CoolDown]);
            if (Heal(*hit.attacker.Get(), with[EffectParam::Radius], share)) {
                hit.attacker->PlayOwnSound(soundAttack);
                hit.attacker->TickCoolDownEffect();
            }
        }
    }

protected:
    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        return {with[EffectParam::Radius], ValueOf(owner, UpgradableParam::HP) * with[EffectParam::PercentHealHp],
                with[EffectParam::CoolDown], with[EffectParam::PercentHealHp] * 100};
    }

private:
    bool Heal(MapObject& healer, float radius, float share) const {
        const FoundObjects hurt =
            Surroundings(healer).FindObjectsInRadiusImmediate(radius, Whose::Mine, [](const MapObject& object) {
                return object.Health.DeltaHp() < 1 && dynamic_cast<const FightUnit*>(&object);
            });
        for (MapObject* unit : hurt)
            if (unit->Exists()) {
                unit->Heal(unit->Health.Hp * share, &healer);
                unit->Effects.TickCoolDownAnotherObjectEffect(PlayAnimationEffect());
            }
        return !hurt.empty();
    }
};

}  // namespace game
