#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// Sends all fighters to the enemy castle.
class PvpMoveUnitsEnemyCastleState : public PvpState {
protected:
    engine::Task<> Act() override;
};

}  // namespace game
