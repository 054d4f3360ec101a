#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// Buys the next level of an upgrade, if the castle's age allows it.
class PvpUpgradeSomeState : public PvpState {
protected:
    engine::Task<> Act() override;
    virtual int GetIdUpgrade() const = 0;
};

}  // namespace game
