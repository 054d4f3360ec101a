#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// Everybody to the enemy castle.
class PvpMoveUnitsEnemyCastleState : public PvpState {
protected:
    engine::Task<> Act() override;
};

}  // namespace game
