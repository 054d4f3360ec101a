#pragma once

#include <optional>
#include <string>

#include "framework/alerts/local/NotificationData.h"

namespace framework {

// A notification that the phone shows outside the game.
class GameNotification {
public:
    std::optional<int> Id;  // set by the phone when the notification is scheduled
    std::string Title, Body;
    std::string Group;  // the phone's channel for the notification
    std::optional<int> BadgeNumber;
    std::optional<double> DeliveryTime;  // in Unix seconds; without it, the notification appears at once
    bool Scheduled = false;
    std::string SmallIcon, LargeIcon;  // names of pictures in the application's package
    NotificationUserData Data;
};

}  // namespace framework
