#include "game/ai/opponents/army/CpuMainAttackState.h"

#include "engine/core/Clock.h"

namespace game {

engine::Task<bool> CpuMainAttackState::Act() {
    constexpr float patrol = 3;
    time += engine::Clock::Get().Delta();
    const bool isOver = time >= patrol;
    if (isOver)
        time = 0;
    co_return isOver;
}

}  // namespace game
