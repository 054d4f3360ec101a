#pragma once

#include <map>
#include <vector>

#include "game/ai/opponents/CpuState.h"

namespace game {
class PlaceForBuildWorker;

// Builds towers around mines and warehouses, or at random places that the opponent has seen.
class CpuBuildTowerState : public CpuState {
public:
    CpuBuildTowerState() : CpuState(&CpuRootState::IsDoneWithTowers) {}

protected:
    engine::Task<bool> Act() override;

private:
    static constexpr float betweenTowers = 3;

    bool HasRoom(int spawnId) const;

    std::map<int, std::vector<engine::Ref<PlaceForBuildWorker>>> towers;
};

}  // namespace game
