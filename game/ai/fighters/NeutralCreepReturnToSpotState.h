#pragma once

#include "game/ai/StateNames.h"
#include "game/ai/fighters/FsmNeutralUnitState.h"

namespace game {

// A creep walks back to its place, and lets no attack stop it.
class NeutralCreepReturnToSpotState : public FsmNeutralUnitState {
public:
    std::string_view StateName() const override { return StateNames::Return; }

protected:
    void Step() override;

private:
    void SetIdle();
};

}  // namespace game
