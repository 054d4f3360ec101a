#pragma once

#include <string>
#include <utility>

#include "foundation/Block.h"
#include "framework/alerts/Alert.h"

namespace framework {

// This device has no usable save, but another place has one. Asks the player whether to continue with that or to start
// over.
class SaveRestoreAlert : public Alert {
public:
    SaveRestoreAlert(foundation::Block<> onAccept, foundation::Block<> onCancel)
        : AcceptHandler(std::move(onAccept)), CancelHandler(std::move(onCancel)) {}

    std::string Template() const override { return "common/SaveRestore"; }

    const foundation::Block<> AcceptHandler, CancelHandler;
};

}  // namespace framework
