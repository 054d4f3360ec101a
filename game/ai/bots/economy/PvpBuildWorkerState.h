#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// One more worker.
class PvpBuildWorkerState : public PvpState {
protected:
    engine::Task<> Act() override;
};

}  // namespace game
