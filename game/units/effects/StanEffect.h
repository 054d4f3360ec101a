/*
 * Holds a target still for Duration seconds by switching on up to three pauses: for its movement,
 * its attacks and its state machine. Each one is applied only if the target has that part.
 */
#pragma once

#include <optional>

#include "engine/objects/Object.h"
#include "game/ai/FsmAgent.h"
#include "game/common/SpineAnimNames.h"
#include "game/units/Effect.h"
#include "game/units/EffectParam.h"
#include "game/units/IAttacker.h"
#include "game/units/SpineAnimation.h"
#include "game/units/effects/EffectsUnit.h"
#include "game/units/moves/MovableUnitByNavMesh.h"

namespace game {

// The target stands still for a while and does nothing.
class StanEffect : public Effect {
public:
    std::string_view TextKey() const override { return "EFFECT_STUN"; }
    std::vector<std::string_view> RequireParams() const override {
        return {EffectParam::Chance, EffectParam::Duration};
    }
    bool HoldsBack() const override { return true; }
    EffectName PlayAnimationEffect() const override { return EffectName::Stun; }

    engine::Task<> InvokeEffect(Hit hit, const EffectModel& with) const override {
        // Declared outside the ifs so that the changes last until the coroutine ends. One that
        // stays empty changes nothing.
        std::optional<Adjustable<bool>::Change> move, attack, mind;
        if (auto* unit = dynamic_cast<MovableUnitByNavMesh*>(hit.target.Get())) {
            move.emplace(unit->PauseMove, true);
            if (IsPlayIdle() && unit->spineAnimation)
                unit->spineAnimation->PlaySpineAnimation(SpineAnimNames::Idle);
        }
        if (auto* attacker = dynamic_cast<IAttacker*>(hit.target.Get()))
            attack.emplace(attacker->PauseAttack, true);
        // The state machine is a component next to the target on the same object, so it is looked
        // up there and not cast to.
        if (auto* agent = hit.target->Owner()->Get<FsmAgent>())
            mind.emplace(agent->IsPause, true);
        co_await engine::Seconds(with[EffectParam::Duration]);
    }

protected:
    // A subclass that returns false pauses the target without switching it to the idle animation.
    virtual bool IsPlayIdle() const { return true; }

    TextValues TextArguments(const EffectModel& with, const ModelMapObject& owner) const override {
        return {with[EffectParam::Chance] * 100, with[EffectParam::Duration]};
    }
};

}  // namespace game
