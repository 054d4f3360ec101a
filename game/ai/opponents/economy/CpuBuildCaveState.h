/*
 * Builds a mine and notes where a warehouse is needed. Entering the state clears IsBuildWareHouse
 * as well as its own flag.
 */
#pragma once

#include "engine/base/Numbers.h"
#include "game/ai/opponents/CpuState.h"

namespace game {

class CpuBuildCaveState : public CpuState {
public:
    CpuBuildCaveState() : CpuState(&CpuRootState::IsDoneWithCave) {}
    void OnEnter(engine::Object& gameObject) override;

protected:
    engine::Task<bool> Act() override;

private:
    bool HasWarehouse(engine::Vec2 place, float radius) const;
};

}  // namespace game
