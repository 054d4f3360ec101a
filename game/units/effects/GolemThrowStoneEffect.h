#pragma once

#include "engine/objects/Template.h"
#include "game/units/Effect.h"
#include "game/units/EffectParam.h"
#include "game/units/fight/GolemFightUnit.h"

namespace game {

class GolemThrowStoneEffect : public Effect {
public:
    void Describe(engine::Archive& archive) override {
        Effect::Describe(archive);
        archive("stone", stone);
    }

    std::string_view TextKey() const override { return "EFFECT_STONE"; }
    std::vector<std::string_view> RequireParams() const override { return {EffectParam::Chance, EffectParam::Radius}; }
    EffectCategory GetCategory() const override { return EffectCategory::AttackBeforeAnimation; }
    bool CanAttack() const override { return false; }
    bool IsConfirmed(const MapObject& owner) const override { return dynamic_cast<const GolemFightUnit*>(&owner); }

    engine::Task<> InvokeEffect(Hit hit, const EffectModel& with) const override {
        if (auto* golem = dynamic_cast<GolemFightUnit*>(hit.attacker.Get()); golem && stone)
            golem->ThrowStone(stone->Root(), with[EffectParam::Radius]);
        co_return;
    }

protected:
    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        return {with[EffectParam::Chance] * 100, with[EffectParam::Radius]};
    }

private:
    engine::Asset<engine::Template> stone;  // the template of a Bullet
};

}  // namespace game
