#pragma once

#include "framework/alerts/Alert.h"

namespace framework {

// Shows information about the game, with its terms and its privacy policy.
class AdditionalInformationAlert : public Alert {
public:
    std::string Template() const override { return "common/Information"; }
};

}  // namespace framework
