#pragma once

#include <string>
#include <vector>

#include "framework/alerts/Alert.h"

namespace framework {

// Tells the player that the game is too old for its servers. He can only open the store.
class AppUpdateAlert : public Alert {
public:
    std::string Template() const override { return "common/Update"; }
};

// All fields are text keys.
class AppUpdateNewsAlert : public Alert {
public:
    std::string Template() const override { return "common/UpdateNews"; }

    std::string HeaderKey, DescriptionKey;
    std::vector<std::string> ChangeKeysList;
};

}  // namespace framework
