#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// Sends a squad to an undiscovered mine site.
class PvpFindPlaceForCaveState : public PvpState {
protected:
    engine::Task<> Act() override;
};

}  // namespace game
