#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// Sends the attackers to a random enemy building that the bot has seen. If that is the castle, all fighters attack it,
// but only once all gold of the map is discovered.
class PvpMainAttackState : public PvpState {
protected:
    engine::Task<> Act() override;

private:
    bool isFirst = false;  // true after the first visit, which does nothing
};

}  // namespace game
