/*
 * Builds a warehouse near FuturePosForWareHouse. Entering clears IsBuildWareHouse, and finishing
 * sets it again.
 */
#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

class CpuBuildWarehouseState : public CpuState {
public:
    CpuBuildWarehouseState() : CpuState(&CpuRootState::IsBuildWareHouse) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
