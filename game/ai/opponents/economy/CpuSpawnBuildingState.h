#pragma once

#include "game/ai/OneStepCpuState.h"

namespace game {

// Has some house built somewhere.
class CpuSpawnBuildingState : public OneStepCpuState {
protected:
    engine::Task<> OneStep(engine::Object& gameObject) override;
};

}  // namespace game
