#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Builds a warehouse beside the new mine.
class CpuBuildWarehouseState : public CpuState {
public:
    CpuBuildWarehouseState() : CpuState(&CpuRootState::IsBuildWareHouse) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
