#pragma once

#include "framework/alerts/Alert.h"

namespace framework {

// Lets the player allow notifications.
class ClanPushAlert : public Alert {
public:
    std::string Template() const override { return "common/ClanPush"; }
};

class ClanPushDescriptionAlert : public Alert {
public:
    std::string Template() const override { return "common/ClanPushHelp"; }
};

}  // namespace framework
