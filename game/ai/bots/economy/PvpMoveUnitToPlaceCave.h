#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {
class FightUnit;

// Sends fighters to look for gold. At the first visit a squad returns to the castle; later all attackers go to
// undiscovered mine sites.
class PvpMoveUnitToPlaceCave : public PvpState {
protected:
    engine::Task<> Act() override;

private:
    FightUnit* FindScout() const;  // null if there are no fighters

    bool isFirstMove = false;
};

}  // namespace game
