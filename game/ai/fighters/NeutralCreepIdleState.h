#pragma once

#include "game/ai/fighters/FsmNeutralUnitState.h"

namespace game {

// Guards the place where it stands.
class NeutralCreepIdleState : public FsmNeutralUnitState {
public:
    void OnEnter(engine::Object& gameObject) override;

protected:
    void Step() override;
};

}  // namespace game
