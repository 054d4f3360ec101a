#pragma once

#include "framework/alerts/Alert.h"

namespace framework {

// The clan may write while the game is closed: the phone has to allow it.
class ClanPushAlert : public Alert {
public:
    std::string Template() const override { return "common/ClanPush"; }
};

// What such messages are about.
class ClanPushDescriptionAlert : public Alert {
public:
    std::string Template() const override { return "common/ClanPushHelp"; }
};

}  // namespace framework
