#pragma once

#include "game/ai/StateNames.h"
#include "game/ai/fighters/FsmNeutralUnitState.h"

namespace game {

// Lets a creep walk back to its place. It ignores attacks on the way.
class NeutralCreepReturnToSpotState : public FsmNeutralUnitState {
public:
    std::string_view StateName() const override { return StateNames::Return; }

protected:
    void Step() override;

private:
    void SetIdle();
};

}  // namespace game
