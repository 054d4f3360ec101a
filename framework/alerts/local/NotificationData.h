#pragma once

#include <map>
#include <string>
#include <string_view>
#include <utility>

namespace framework {

// What a notification carries for the game itself.
class NotificationUserData {
public:
    NotificationUserData() = default;
    explicit NotificationUserData(std::map<std::string, std::string> userData) : userData(std::move(userData)) {}
    explicit NotificationUserData(std::string_view json);  // as far as it can be read

    const std::map<std::string, std::string>& UserData() const { return userData; }
    std::string ToString() const;  // as JSON

private:
    std::map<std::string, std::string> userData;
};

// The notification by which the player came into the game.
struct NotificationData {
    NotificationData(NotificationUserData userData, const std::string& id);  // an empty id gets a new one

    std::string id;
    NotificationUserData data;
};

}  // namespace framework
