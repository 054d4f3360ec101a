#pragma once

#include <string>
#include <utility>

#include "framework/alerts/Alert.h"

namespace framework {

// Shows a reward that the player has just received. The alert itself gives nothing.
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
