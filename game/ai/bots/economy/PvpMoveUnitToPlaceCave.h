#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {
class FightUnit;

// Sends fighters to look for gold. The first time, one squad returns to the castle; later, all attackers go to a free
// mine site, if possible an undiscovered one.
class PvpMoveUnitToPlaceCave : public PvpState {
protected:
    engine::Task<> Act() override;

private:
    FightUnit* FindScout() const;

    bool isFirstMove = false;
};

}  // namespace game
