#pragma once

#include <optional>
#include <string>

#include "framework/alerts/local/NotificationData.h"

namespace framework {

// What the phone will tell the player while the game is closed.
class GameNotification {
public:
    std::optional<int> Id;  // the phone gives it
    std::string Title, Body;
    std::string Group;  // the channel on which it comes
    std::optional<int> BadgeNumber;
    std::optional<double> DeliveryTime;  // Unix seconds; none: at once
    bool Scheduled = false;
    std::string SmallIcon, LargeIcon;  // pictures in the application's package
    NotificationUserData Data;
};

}  // namespace framework
