/*
 * Buys at most one worker per run, then sets IsWorkerBuy.
 */
#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

class CpuBuyWorkerState : public CpuState {
public:
    CpuBuyWorkerState() : CpuState(&CpuRootState::IsWorkerBuy) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
