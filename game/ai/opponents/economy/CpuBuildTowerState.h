#pragma once

#include <map>
#include <vector>

#include "game/ai/opponents/CpuState.h"

namespace game {
class PlaceForBuildWorker;

// Rings caves and warehouses with towers, until there can be no more for now.
class CpuBuildTowerState : public CpuState {
public:
    CpuBuildTowerState() : CpuState(&CpuRootState::IsBuildTower) {}

protected:
    engine::Task<bool> Act() override;

private:
    static constexpr float betweenTowers = 3;

    bool HasRoom(int spawnId) const;

    std::map<int, std::vector<engine::Ref<PlaceForBuildWorker>>> towers;  // by spawn id of the house that they guard
};

}  // namespace game
