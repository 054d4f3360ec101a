#pragma once

#include "framework/backend/codes/BonusData.h"

namespace game {

// Credits the gold or the crystals of a bonus code: {"rts_reward": {"add": {"gold": 500}}}.
class BonusAddCodeAdapter : public framework::ICodesAdapter {
public:
    bool CanGrant() const override;  // who is still taught gets it when he is done: lessons empty his purse
    bool RequiresRestart(const framework::BonusCode&) override { return false; }
    framework::BonusData ApplyCode(const framework::BonusCode& code) override;
};

}  // namespace game
