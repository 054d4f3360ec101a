#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// The next age of its castle; only so many as its graph wants.
class PvpUpgradeCastleState : public PvpState {
protected:
    engine::Task<> Act() override;

private:
    int countUpgradeCastle = 0;  // in this battle
};

}  // namespace game
