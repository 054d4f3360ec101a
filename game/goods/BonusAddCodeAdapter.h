#pragma once

#include "framework/backend/codes/BonusData.h"

namespace game {

// Gives the player the gold or crystals of a bonus code: {"rts_reward": {"add": {"gold": 500}}}.
class BonusAddCodeAdapter : public framework::ICodesAdapter {
public:
    // False during the tutorial, because skipping it takes the player's gold; the reward is given afterwards.
    bool CanGrant() const override;
    bool RequiresRestart(const framework::BonusCode&) override { return false; }
    framework::BonusData ApplyCode(const framework::BonusCode& code) override;
};

}  // namespace game
