#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// Sends the attackers to a random enemy building that the bot has seen. If that is the castle, or if there is none, all
// fighters attack the castle, but only when no site for a mine is free.
class PvpMainAttackState : public PvpState {
protected:
    engine::Task<> Act() override;

private:
    bool isFirst = false;  // true after the first visit, which does nothing
};

}  // namespace game
