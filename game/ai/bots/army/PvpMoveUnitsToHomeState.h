#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// Everybody stops where he is.
class PvpMoveUnitsToHomeState : public PvpState {
protected:
    engine::Task<> Act() override;
};

}  // namespace game
