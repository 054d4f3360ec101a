/*
 * Selects the common/Information template and keeps the Default kind, so blockers of that kind
 * hold it back.
 */
#pragma once

#include "framework/alerts/Alert.h"

namespace framework {

class AdditionalInformationAlert : public Alert {
public:
    std::string Template() const override { return "common/Information"; }
};

}  // namespace framework
