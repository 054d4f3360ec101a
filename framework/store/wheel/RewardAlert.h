#pragma once

#include <string>
#include <utility>

#include "framework/alerts/Alert.h"

namespace framework {

// The player has already received this reward.
class RewardAlert : public Alert {
public:
    RewardAlert(std::string icon, std::string name, std::string amount)
        : icon(std::move(icon)), name(std::move(name)), amount(std::move(amount)) {}

    AlertKinds Kind() const override { return AlertKinds::Default | AlertKinds::Prize; }
    std::string Template() const override { return "store/WheelReward"; }

    const std::string icon;
    const std::string name, amount;
};

}  // namespace framework
