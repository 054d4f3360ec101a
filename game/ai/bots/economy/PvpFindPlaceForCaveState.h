#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// Sends a squad to a free mine site, if possible an undiscovered one.
class PvpFindPlaceForCaveState : public PvpState {
protected:
    engine::Task<> Act() override;
};

}  // namespace game
