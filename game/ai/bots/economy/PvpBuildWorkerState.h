#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// Buys another worker.
class PvpBuildWorkerState : public PvpState {
protected:
    engine::Task<> Act() override;
};

}  // namespace game
