#pragma once

#include <cstdint>
#include <string>

#include "foundation/Block.h"
#include "framework/alerts/Alert.h"

namespace framework {

// Without an AcceptHandler there is no button, and the player can't close the alert.
class ErrorAlert : public Alert {
public:
    ErrorAlert(std::string title, std::string desc, std::string button, foundation::Block<> onAccept,
               std::int64_t code = 0);  // 0: no code is shown

    std::string Template() const override { return "common/Error"; }

    const std::string Title, Desc, Button;  // texts, not keys
    const foundation::Block<> AcceptHandler;
};

}  // namespace framework
