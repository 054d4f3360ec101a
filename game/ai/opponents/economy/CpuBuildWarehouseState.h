#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Has a warehouse built beside the new cave.
class CpuBuildWarehouseState : public CpuState {
public:
    CpuBuildWarehouseState() : CpuState(&CpuRootState::IsBuildWareHouse) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
