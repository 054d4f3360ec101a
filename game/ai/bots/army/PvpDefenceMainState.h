#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// Sends the defenders to the building that was last hit. If there are no defenders, the attackers go.
class PvpDefenceMainState : public PvpState {
protected:
    engine::Task<> Act() override;
};

}  // namespace game
