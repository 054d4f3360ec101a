#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {
class FightUnit;

// Fighters with nothing to do look for gold: first a squad comes home, then all go.
class PvpMoveUnitToPlaceCave : public PvpState {
protected:
    engine::Task<> Act() override;

private:
    FightUnit* FindScout() const;  // none

    bool isFirstMove = false;
};

}  // namespace game
