#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// The computer's defenders, or else its attackers, go where a building was hit.
class PvpDefenceMainState : public PvpState {
protected:
    engine::Task<> Act() override;
};

}  // namespace game
