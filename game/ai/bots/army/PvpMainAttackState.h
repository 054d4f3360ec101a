#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// Sends the attackers to a random enemy building that the bot has seen. They attack the castle only when all gold is
// discovered.
class PvpMainAttackState : public PvpState {
protected:
    engine::Task<> Act() override;

private:
    bool isFirst = false;  // true after the first visit, which does nothing
};

}  // namespace game
