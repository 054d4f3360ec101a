#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// One more worker, if the castle feeds another.
class CpuBuyWorkerState : public CpuState {
public:
    CpuBuyWorkerState() : CpuState(&CpuRootState::IsWorkerBuy) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
