#pragma once

#include "game/ai/OneStepCpuState.h"

namespace game {

// Builds a random house at a random place.
class CpuSpawnBuildingState : public OneStepCpuState {
protected:
    engine::Task<> OneStep(engine::Object& gameObject) override;
};

}  // namespace game
