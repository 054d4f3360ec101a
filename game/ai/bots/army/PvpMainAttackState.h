#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// From the second time on, sends the attackers to a random enemy building that the bot has seen. If that is the castle,
// all fighters attack it, unless the bot still finds a free mine site.
class PvpMainAttackState : public PvpState {
protected:
    engine::Task<> Act() override;

private:
    bool hasBeenHere = false;
};

}  // namespace game
