#pragma once

#include <algorithm>

#include "game/units/Effect.h"
#include "game/units/EffectParam.h"
#include "game/units/effects/EffectsUnit.h"

namespace game {

class FlamingEffect : public Effect {
public:
    std::string_view TextKey() const override { return "EFFECT_FLAME"; }
    std::vector<std::string_view> RequireParams() const override {
        return {EffectParam::Chance, EffectParam::Duration, EffectParam::ScaleDamagePerTime};
    }
    EffectName PlayAnimationEffect() const override { return EffectName::Fire; }

    engine::Task<> InvokeEffect(Hit hit, const EffectModel& with) const override {
        for (float left = with[EffectParam::Duration]; left > 0; --left) {
            co_await engine::Seconds(std::min(left, 1.0f));
            if (left <= 1)
                break;
            hit.Hurt(hit.attacker->Attack * with[EffectParam::ScaleDamagePerTime]);
            if (hit.target)
                TickDecrement(*hit.target);
        }
    }

protected:
    virtual void TickDecrement(MapObject& flamingObject) const {}

    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        return {with[EffectParam::Chance] * 100, with[EffectParam::Duration],
                ValueOf(owner, UpgradableParam::Attack) * with[EffectParam::ScaleDamagePerTime]};
    }
};

}  // namespace game
