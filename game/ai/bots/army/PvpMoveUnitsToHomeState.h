#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// Stops all fighters where they are.
class PvpMoveUnitsToHomeState : public PvpState {
protected:
    engine::Task<> Act() override;
};

}  // namespace game
