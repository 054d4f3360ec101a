/*
 * Declares the bot state that saves up for a worker.
 */
#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

class PvpBuildWorkerState : public PvpState {
protected:
    engine::Task<> Act() override;
};

}  // namespace game
