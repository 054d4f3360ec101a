#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Buys another worker if the castle's limit allows it.
class CpuBuyWorkerState : public CpuState {
public:
    CpuBuyWorkerState() : CpuState(&CpuRootState::IsWorkerBuy) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
