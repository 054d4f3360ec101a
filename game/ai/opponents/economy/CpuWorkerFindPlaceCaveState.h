#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Nobody knows where gold lies: a worker goes and looks.
class CpuWorkerFindPlaceCaveState : public CpuState {
public:
    CpuWorkerFindPlaceCaveState() : CpuState(&CpuRootState::IsMoveToPlaceCave) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
