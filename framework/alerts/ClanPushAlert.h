#pragma once

#include "framework/alerts/Alert.h"

namespace framework {

// Asks the player to allow notifications from his clan while the game is closed.
class ClanPushAlert : public Alert {
public:
    std::string Template() const override { return "common/ClanPush"; }
};

class ClanPushDescriptionAlert : public Alert {
public:
    std::string Template() const override { return "common/ClanPushHelp"; }
};

}  // namespace framework
