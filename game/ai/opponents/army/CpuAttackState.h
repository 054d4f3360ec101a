#pragma once

#include "game/ai/OneStepCpuState.h"

namespace game {

// Sometimes sends all fighters to the enemy castle.
class CpuAttackState : public OneStepCpuState {
protected:
    engine::Task<> OneStep(engine::Object& gameObject) override;
};

}  // namespace game
