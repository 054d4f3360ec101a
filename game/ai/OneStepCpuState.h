#pragma once

#include "game/ai/FsmPlayerState.h"

namespace game {

// Does one thing. Then the opponent returns to CpuIdleState.
class OneStepCpuState : public FsmPlayerState {
public:
    OneStepCpuState();

    engine::Task<> UpdateState(engine::Object& gameObject) override;

protected:
    virtual engine::Task<> OneStep(engine::Object& gameObject) = 0;

private:
    bool isEnd = false;
};

}  // namespace game
