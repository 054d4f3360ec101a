#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// The computer's attackers go for a building that somebody has seen; for the castle once all gold is found.
class PvpMainAttackState : public PvpState {
protected:
    engine::Task<> Act() override;

private:
    bool isFirst = false;  // the first time it only looks
};

}  // namespace game
