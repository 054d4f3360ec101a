#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// Does nothing the first time. Later, attacks a random enemy building that the bot has seen.
class PvpMainAttackState : public PvpState {
protected:
    engine::Task<> Act() override;

private:
    bool hasBeenHere = false;
};

}  // namespace game
