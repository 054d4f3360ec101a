#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Only waits. IsEndPatrol is set after some seconds in this state, counted over several visits.
class CpuMainAttackState : public CpuState {
public:
    CpuMainAttackState() : CpuState(&CpuRootState::IsEndPatrol) {}

    void OnEnter(engine::Object& gameObject) override;

protected:
    engine::Task<bool> Act() override;

private:
    double passed = 0;    // seconds spent in this state since IsEndPatrol was last set
    double lastLook = 0;  // game time up to which `passed` is counted
};

}  // namespace game
