#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// A squad goes where nobody has looked for gold yet.
class PvpFindPlaceForCaveState : public PvpState {
protected:
    engine::Task<> Act() override;
};

}  // namespace game
