/*
 * Declares the purchase steps that the upgrade states share.
 */
#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {

class PvpUpgradeSomeState : public PvpState {
protected:
    engine::Task<> Act() override;
    virtual int GetIdUpgrade() const = 0;
};

}  // namespace game
