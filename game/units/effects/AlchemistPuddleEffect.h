#pragma once

#include "game/data/units/ObjectNameSerialize.h"
#include "game/units/Effect.h"
#include "game/units/EffectParam.h"

namespace game {

class AlchemistPuddleEffect : public Effect {
public:
    void Describe(engine::Archive& archive) override {
        Effect::Describe(archive);
        archive("puddle", puddle);
    }

    std::string_view TextKey() const override { return "EFFECT_CHEMICAL_PUDDLE"; }
    std::vector<std::string_view> RequireParams() const override {
        return {EffectParam::Chance, EffectParam::Duration, EffectParam::Radius};
    }

    engine::Task<> InvokeEffect(Hit hit, const EffectModel& with) const override;

protected:
    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        return {with[EffectParam::Duration], ValueOf(owner, UpgradableParam::Attack)};
    }

private:
    ObjectNameSerialize puddle;
};

}  // namespace game
