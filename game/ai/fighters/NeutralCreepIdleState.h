/*
 * Declares the state in which a creep waits at its place until an enemy comes near enough.
 */
#pragma once

#include "game/ai/StateNames.h"
#include "game/ai/fighters/FsmNeutralUnitState.h"

namespace game {

class NeutralCreepIdleState : public FsmNeutralUnitState {
public:
    void OnEnter(engine::Object& gameObject) override;
    std::string_view StateName() const override { return StateNames::Idle; }

protected:
    void Step() override;
};

}  // namespace game
