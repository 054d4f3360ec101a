#pragma once

#include "game/ai/OneStepCpuState.h"

namespace game {

// Calls any unit that there is a card of.
class CpuSpawnUnitState : public OneStepCpuState {
protected:
    engine::Task<> OneStep(engine::Object& gameObject) override;
};

}  // namespace game
