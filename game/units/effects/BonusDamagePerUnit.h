#pragma once

#include <algorithm>

#include "game/players/PlayerController.h"
#include "game/units/Effect.h"

namespace game {

// Swarm: each selected unit of its owner's kind makes the owner stronger.
class BonusDamagePerUnit : public Effect {
public:
    std::string_view TextKey() const override { return "EFFECT_SWARM_DAMAGE"; }
    std::vector<std::string_view> RequireParams() const override { return {EffectParam::IncreaseDamage}; }
    EffectCategory GetCategory() const override { return EffectCategory::CoolDown; }

    engine::Task<> InvokeEffect(Hit hit, const EffectModel& with) const override {
        while (const PlayerController* player = hit.attacker->AttachedPlayerController.Get()) {
            const auto comrades =
                std::ranges::count(player->Selection.SelectedUnits(), hit.attacker->idInConfig, &MapObject::idInConfig);
            const float percent = with[EffectParam::IncreaseDamage] * static_cast<float>(comrades);
            const auto more = hit.attacker->Attack.Scale(1 + percent / 100);
            co_await engine::Seconds(1);
        }
    }

protected:
    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        return {with[EffectParam::IncreaseDamage]};
    }
};

}  // namespace game
