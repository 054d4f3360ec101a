#pragma once

#include "game/ai/OneStepCpuState.h"

namespace game {

// Buys a random unit that has a card.
class CpuSpawnUnitState : public OneStepCpuState {
protected:
    engine::Task<> OneStep(engine::Object& gameObject) override;
};

}  // namespace game
