#pragma once

#include "framework/alerts/Alert.h"

namespace framework {

// A page about the game, with its terms and what it does with the player's data.
class AdditionalInformationAlert : public Alert {
public:
    std::string Template() const override { return "common/Information"; }
};

}  // namespace framework
