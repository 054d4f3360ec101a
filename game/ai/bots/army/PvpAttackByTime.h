#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// Everybody to the enemy castle, whatever else there is to do.
class PvpAttackByTime : public PvpState {
protected:
    engine::Task<> Act() override;

private:
    bool isFirst = false;  // the first time it only threatens
};

}  // namespace game
