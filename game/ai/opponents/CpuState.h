#pragma once

#include "game/ai/FsmPlayerState.h"
#include "game/ai/opponents/CpuRootState.h"

namespace game {

// A task of a computer opponent. When it is finished, its flag in the root is set, which lets the graph continue.
class CpuState : public FsmPlayerState {
public:
    void OnEnter(engine::Object& gameObject) override;
    engine::Task<> UpdateState(engine::Object& gameObject) override;

protected:
    explicit CpuState(bool CpuRootState::*sign) : sign(sign) {}  // sign: the task's flag; null: the task never ends

    virtual engine::Task<bool> Act() = 0;  // called again until it returns true
    CpuRootState& Root() const { return *root; }
    PlayerControllerAI& Player() const { return root->Player(); }

private:
    bool CpuRootState::*const sign;
    CpuRootState* root = nullptr;
};

}  // namespace game
