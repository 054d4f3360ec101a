#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Sends a free worker to a random place to look for gold if no free mine site is known.
class CpuWorkerFindPlaceCaveState : public CpuState {
public:
    CpuWorkerFindPlaceCaveState() : CpuState(&CpuRootState::IsMoveToPlaceCave) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
