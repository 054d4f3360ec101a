#pragma once

#include <algorithm>

#include "engine/base/Random.h"
#include "game/units/Effect.h"
#include "game/units/EffectParam.h"
#include "game/units/Surroundings.h"
#include "game/units/effects/EffectsUnit.h"
#include "game/units/fight/FightUnit.h"

namespace game {

// Regularly gives a magic shield: to its owner if IsMineOrOther is 0, otherwise to another fighter nearby that belongs
// to the same player.
class MagicShieldEffect : public Effect {
public:
    std::string_view TextKey() const override { return "EFFECT_SHIELD"; }
    std::vector<std::string_view> RequireParams() const override {
        return {EffectParam::CoolDown, EffectParam::FactorHpMagicShield, EffectParam::IsMineOrOther,
                EffectParam::Radius, EffectParam::MagicShieldDuration};
    }
    EffectCategory GetCategory() const override { return EffectCategory::CoolDown; }
    EffectName PlayAnimationEffect() const override { return EffectName::Shield; }

    engine::Task<> InvokeEffect(Hit hit, const EffectModel& with) const override {
        const float points = with[EffectParam::FactorHpMagicShield] * hit.attacker->Attack;
        const float duration = with[EffectParam::MagicShieldDuration];
        while (true) {
            co_await engine::Seconds(with[EffectParam::CoolDown]);
            MapObject* caster = hit.attacker.Get();
            MapObject* shielded = with[EffectParam::IsMineOrOther] < 1 ? caster : ChooseFriend(*caster, with);
            if (!shielded)
                continue;
            shielded->PlayOwnSound(soundAttack);
            shielded->Effects.AddEffect(*this, Shield(shielded, points, duration));
            co_await engine::Seconds(duration);
        }
    }

protected:
    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        return {ValueOf(owner, UpgradableParam::Attack) * with[EffectParam::FactorHpMagicShield],
                with[EffectParam::MagicShieldDuration], with[EffectParam::CoolDown]};
    }

private:
    MapObject* ChooseFriend(const MapObject& caster, const EffectModel& with) const {
        const FoundObjects friends = Surroundings(caster).FindObjectsInRadiusImmediate(
            with[EffectParam::Radius], Whose::Mine, [&](const MapObject& object) {
                return &object != &caster && object.Initialized() && !object.Effects.CheckEffect(*this) &&
                       dynamic_cast<const FightUnit*>(&object);
            });
        return friends.empty() ? nullptr : friends[engine::Random::Get().Range(0, static_cast<int>(friends.size()))];
    }

    // The shield is extra hit points, which are lost before the unit's own. If it is used up, the higher maximum stays.
    engine::Task<> Shield(engine::Ref<MapObject> unit, float points, float duration) const {
        const ShownEffect seen(*unit, PlayAnimationEffect());
        HitPoints& health = unit->Health;
        const float higher = std::max(health.Hp + points - health.MaxHp, 0.0f);
        unit->LendHp(points, higher);
        const float most = health.MaxHp;  // an upgrade may change the maximum while the shield lasts
        float left = points;
        const auto hurt = unit->OnDecrementHp.Subscribe([&](float damage, bool) {
            left = std::min(left - damage, points);  // negative damage gives back what a blow has taken
            if (health.MaxHp < most && health.Hp >= health.MaxHp)
                left = 0;  // the new maximum has cut off the shield
        });
        co_await engine::Seconds(duration);
        if (left >= 0)
            unit->LendHp(-left, health.MaxHp >= most ? -higher : 0);
    }
};

}  // namespace game
