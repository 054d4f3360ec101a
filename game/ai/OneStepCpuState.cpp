/*
 * Runs OneStep once, then raises isEnd. The transition to CpuIdle clears the flag as it reads it.
 */
#include "game/ai/OneStepCpuState.h"

#include <utility>

#include "game/ai/StateNames.h"

namespace game {

OneStepCpuState::OneStepCpuState() {
    AddTransition(
        std::string(StateNames::CpuIdle), [this] { return std::exchange(isEnd, false); }, 0);
}

engine::Task<> OneStepCpuState::UpdateState(engine::Object& gameObject) {
    co_await OneStep(gameObject);
    isEnd = true;
}

}  // namespace game
