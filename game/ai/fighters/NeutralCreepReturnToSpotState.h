#pragma once

#include "game/ai/fighters/FsmNeutralUnitState.h"

namespace game {

// Walks back to its place, and lets nobody stop it.
class NeutralCreepReturnToSpotState : public FsmNeutralUnitState {
protected:
    void Step() override;

private:
    void SetIdle();
};

}  // namespace game
