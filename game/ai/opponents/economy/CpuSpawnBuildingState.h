/*
 * Orders a random building, if it can be bought now.
 */
#pragma once

#include "game/ai/OneStepCpuState.h"

namespace game {

class CpuSpawnBuildingState : public OneStepCpuState {
protected:
    engine::Task<> OneStep(engine::Object& gameObject) override;
};

}  // namespace game
