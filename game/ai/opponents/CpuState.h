#pragma once

#include "game/ai/FsmPlayerState.h"
#include "game/ai/opponents/CpuRootState.h"

namespace game {

// A task of a computer opponent. It is done once after each time that the state is entered; then its sign in the root
// lets the graph go on.
class CpuState : public FsmPlayerState {
public:
    void OnEnter(engine::Object& gameObject) override;
    engine::Task<> UpdateState(engine::Object& gameObject) override;

protected:
    explicit CpuState(bool CpuRootState::*sign) : sign(sign) {}  // none: it is never done

    virtual engine::Task<bool> Act() = 0;  // false: there is more to do
    CpuRootState& Root() const { return *root; }
    PlayerControllerAI& Player() const { return root->Player(); }

private:
    bool CpuRootState::*const sign;
    CpuRootState* root = nullptr;
};

}  // namespace game
