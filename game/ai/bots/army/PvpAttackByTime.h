#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

class PvpAttackByTime : public PvpState {
protected:
    engine::Task<> Act() override;

private:
    bool isFirst = false;  // true after the first visit, which does nothing
};

}  // namespace game
