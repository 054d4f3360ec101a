#pragma once

#include "framework/alerts/Alert.h"
#include "framework/backend/codes/BonusData.h"

namespace framework {

class BonusAlert : public Alert {
public:
    explicit BonusAlert(BonusData content) : Content(std::move(content)) {}

    // The kind Prize keeps this alert from interrupting a battle.
    AlertKinds Kind() const override { return AlertKinds::Default | AlertKinds::Prize; }
    std::string Template() const override { return "common/Award"; }

    const BonusData Content;
};

// Tells the player that he will get the code's reward at the next start of the game.
class BonusRestartAlert : public Alert {
public:
    std::string Template() const override { return "common/Restart"; }
};

}  // namespace framework
