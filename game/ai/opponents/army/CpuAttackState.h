#pragma once

#include "game/ai/OneStepCpuState.h"

namespace game {

// Now and then all fighters hear: to the enemy castle!
class CpuAttackState : public OneStepCpuState {
protected:
    engine::Task<> OneStep(engine::Object& gameObject) override;
};

}  // namespace game
