#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

class PvpAttackByTime : public PvpState {
protected:
    engine::Task<> Act() override;

private:
    bool isFirst = false;  // true: the bot was in this state before; the first time it does nothing
};

}  // namespace game
