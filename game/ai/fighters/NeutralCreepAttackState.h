#pragma once

#include "game/ai/StateNames.h"
#include "game/ai/fighters/FsmNeutralUnitState.h"

namespace game {

// A creep fights enemies that come near the place that it guards, but follows none far.
class NeutralCreepAttackState : public FsmNeutralUnitState {
public:
    void OnEnter(engine::Object& gameObject) override;
    std::string_view StateName() const override { return StateNames::AutoAttack; }

protected:
    void Step() override;

private:
    bool ChooseTarget();  // false: nobody is near its place
    void Return();

    float timeCheckAttack = 0;  // seconds since it chose its target
};

}  // namespace game
