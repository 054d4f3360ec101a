#pragma once

#include "game/ai/OneStepCpuState.h"

namespace game {

// Sends a unit to a post beside the castle.
class CpuMoveToTowerState : public OneStepCpuState {
protected:
    engine::Task<> OneStep(engine::Object& gameObject) override;
};

}  // namespace game
