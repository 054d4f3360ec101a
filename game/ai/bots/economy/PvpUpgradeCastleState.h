#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// Buys the next age of the castle. The graph's parameter E limits how many ages it buys.
class PvpUpgradeCastleState : public PvpState {
protected:
    engine::Task<> Act() override;

private:
    int countUpgradeCastle = 0;
};

}  // namespace game
