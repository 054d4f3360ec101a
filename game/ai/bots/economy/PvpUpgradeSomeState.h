#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

// Pays for one step of an upgrade, once its castle allows it.
class PvpUpgradeSomeState : public PvpState {
protected:
    engine::Task<> Act() override;
    virtual int GetIdUpgrade() const = 0;
};

}  // namespace game
