#pragma once

#include "game/ai/FsmPlayerState.h"

namespace game {

// Does one thing, then a computer opponent looks what to do next.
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
