/*
 * Declares the state that orders timed attacks on the castle.
 */
#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

class PvpAttackByTime : public PvpState {
protected:
    engine::Task<> Act() override;

private:
    bool hasBeenHere = false;
};

}  // namespace game
