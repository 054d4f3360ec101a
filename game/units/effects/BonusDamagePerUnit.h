#pragma once

#include <algorithm>

#include "game/players/PlayerController.h"
#include "game/units/Effect.h"
#include "game/units/EffectParam.h"
#include "game/units/fight/JointOrder.h"

namespace game {

// Swarm: its owner does more damage for each unit of its kind that is selected or follows the same order.
class BonusDamagePerUnit : public Effect {
public:
    std::string_view TextKey() const override { return "EFFECT_SWARM_DAMAGE"; }
    std::vector<std::string_view> RequireParams() const override { return {EffectParam::IncreaseDamage}; }
    EffectCategory GetCategory() const override { return EffectCategory::CoolDown; }

    engine::Task<> InvokeEffect(Hit hit, const EffectModel& with) const override {
        while (const PlayerController* player = hit.attacker->AttachedPlayerController.Get()) {
            const int kind = hit.attacker->idInConfig;
            const auto* fighter = dynamic_cast<const FightUnit*>(hit.attacker.Get());
            const auto selected = std::ranges::count(player->Selection.SelectedUnits(), kind, &MapObject::idInConfig);
            const auto sent = fighter && fighter->LastOrder() ? fighter->LastOrder()->CountFollowers(kind) : 0;
            const auto comrades = std::max(selected, sent);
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
