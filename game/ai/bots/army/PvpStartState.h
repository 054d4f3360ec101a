/*
 * Declares the state that waits for the battle to run.
 */
#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

class PvpStartState : public PvpState {
protected:
    engine::Task<> Act() override;
};

}  // namespace game
