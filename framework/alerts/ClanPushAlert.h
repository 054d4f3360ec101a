#pragma once

#include "framework/alerts/Alert.h"

namespace framework {

// Lets the player allow notifications. It opens from the bell in the clan's chat while his phone allows none.
class ClanPushAlert : public Alert {
public:
    std::string Template() const override { return "common/ClanPush"; }
};

class ClanPushDescriptionAlert : public Alert {
public:
    std::string Template() const override { return "common/ClanPushHelp"; }
};

}  // namespace framework
