#pragma once

#include "game/ai/StateNames.h"
#include "game/ai/fighters/FsmNeutralUnitState.h"

namespace game {

// Lets a creep attack enemies near the place that it guards. It doesn't follow them far.
class NeutralCreepAttackState : public FsmNeutralUnitState {
public:
    void OnEnter(engine::Object& gameObject) override;
    std::string_view StateName() const override { return StateNames::AutoAttack; }

protected:
    void Step() override;

private:
    bool ChooseTarget();
    void Return();

    float timeCheckAttack = 0;  // seconds since the creep chose its target
};

}  // namespace game
