#pragma once

#include "game/ai/fighters/FsmNeutralUnitState.h"

namespace game {

// Fights whoever comes near the place that it guards, but follows nobody far.
class NeutralCreepAttackState : public FsmNeutralUnitState {
public:
    void OnEnter(engine::Object& gameObject) override;

protected:
    void Step() override;

private:
    bool ChooseTarget();  // false: nobody is near its place
    void Return();

    float timeCheckAttack = 0;  // seconds since it chose its target
};

}  // namespace game
