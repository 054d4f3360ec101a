#pragma once

#include <map>
#include <string>
#include <string_view>
#include <utility>

namespace framework {

class NotificationUserData {
public:
    NotificationUserData() = default;
    explicit NotificationUserData(std::map<std::string, std::string> userData) : userData(std::move(userData)) {}
    explicit NotificationUserData(std::string_view json);  // a text that isn't JSON gives no values

    const std::map<std::string, std::string>& UserData() const { return userData; }
    std::string ToString() const;

private:
    std::map<std::string, std::string> userData;
};

// A notification that the player has tapped.
struct NotificationData {
    NotificationData(NotificationUserData userData, const std::string& id);  // if the id is empty, a new one is created

    std::string id;
    NotificationUserData data;
};

}  // namespace framework
