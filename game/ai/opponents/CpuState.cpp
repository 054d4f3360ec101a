/*
 * Runs the task in Act once per frame until it returns true, then leaves its flag set until the
 * state is entered again.
 */
#include "game/ai/opponents/CpuState.h"

#include "engine/base/Error.h"
#include "engine/core/Waits.h"
#include "game/players/PlayerControllerAI.h"

namespace game {

void CpuState::OnEnter(engine::Object& gameObject) {
    root = dynamic_cast<CpuRootState*>(RootStateAi);
    if (!root)
        throw engine::Error("the state " + Name + " needs a graph with the rootClass CpuRootState");
    root->PlayerControllerAI = dynamic_cast<PlayerControllerAI*>(GetCachePlayer(gameObject));
    if (sign)
        root->*sign = false;
}

engine::Task<> CpuState::UpdateState(engine::Object&) {
    const bool isDone = sign && root->*sign;
    // With a null sign, Act must never return true, because the flag is written through it.
    if (!isDone && co_await Act())
        root->*sign = true;
    co_await engine::NextFrame();
}

}  // namespace game
