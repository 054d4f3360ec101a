#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// Waits until the battle begins.
class PvpStartState : public PvpState {
protected:
    engine::Task<> Act() override;
};

}  // namespace game
