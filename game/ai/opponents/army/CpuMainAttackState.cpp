/*
 * Adds up the game time spent in this state and ends at three seconds.
 */
#include "game/ai/opponents/army/CpuMainAttackState.h"

#include <utility>

#include "engine/core/Clock.h"

namespace game {

void CpuMainAttackState::OnEnter(engine::Object& gameObject) {
    CpuState::OnEnter(gameObject);
    // Time between visits isn't counted: 2 s now and 1 s later make 3.
    lastLook = engine::Clock::Get().Time();
}

engine::Task<bool> CpuMainAttackState::Act() {
    constexpr double patrol = 3;
    const double now = engine::Clock::Get().Time();
    passed += now - std::exchange(lastLook, now);
    const bool isOver = passed >= patrol;
    if (isOver)
        passed = 0;
    co_return isOver;
}

}  // namespace game
