#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {
class FightUnit;

// The first time, sends one squad to the bot's castle. Later, sends all attackers to a free mine site, if possible an
// undiscovered one.
class PvpMoveUnitToPlaceCave : public PvpState {
protected:
    engine::Task<> Act() override;

private:
    FightUnit* FindScout() const;

    bool isFirstMove = false;
};

}  // namespace game
