#pragma once

#include "framework/alerts/Alert.h"
#include "framework/backend/codes/BonusData.h"

namespace framework {

// Shows what a bonus code has brought.
class BonusAlert : public Alert {
public:
    explicit BonusAlert(BonusData content) : Content(std::move(content)) {}

    AlertKinds Kind() const override { return AlertKinds::Default | AlertKinds::Prize; }  // no battle is interrupted
    std::string Template() const override { return "common/Award"; }

    const BonusData Content;
};

// What a code brings will be there when the game starts the next time.
class BonusRestartAlert : public Alert {
public:
    std::string Template() const override { return "common/Restart"; }
};

}  // namespace framework
