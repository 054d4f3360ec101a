#pragma once

#include "framework/alerts/Alert.h"

namespace framework {

// Shows facts about the game, and the links to its terms and privacy policy.
class AdditionalInformationAlert : public Alert {
public:
    std::string Template() const override { return "common/Information"; }
};

}  // namespace framework
