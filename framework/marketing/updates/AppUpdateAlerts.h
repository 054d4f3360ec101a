#pragma once

#include <string>
#include <vector>

#include "framework/alerts/Alert.h"

namespace framework {

// The game is too old for its servers. It only leads to the store: there is no way round it.
class AppUpdateAlert : public Alert {
public:
    std::string Template() const override { return "common/Update"; }
};

// What is new since the player was here last. All are keys of texts.
class AppUpdateNewsAlert : public Alert {
public:
    std::string Template() const override { return "common/UpdateNews"; }

    std::string HeaderKey, DescriptionKey;
    std::vector<std::string> ChangeKeysList;
};

}  // namespace framework
