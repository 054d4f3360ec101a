/*
 * Waits in steps of 0.1 seconds and never reports an end.
 */
#include "game/ai/opponents/army/CpuIdleState.h"

#include "engine/core/Waits.h"

namespace game {

engine::Task<bool> CpuIdleState::Act() {
    co_await engine::Seconds(0.1f);
    co_return false;
}

}  // namespace game
