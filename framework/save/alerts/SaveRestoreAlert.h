#pragma once

#include <string>
#include <utility>

#include "foundation/Block.h"
#include "framework/alerts/Alert.h"

namespace framework {

// There is a save elsewhere, and none here: go on with it, or start over?
class SaveRestoreAlert : public Alert {
public:
    SaveRestoreAlert(foundation::Block<> onAccept, foundation::Block<> onCancel)
        : AcceptHandler(std::move(onAccept)), CancelHandler(std::move(onCancel)) {}

    std::string Template() const override { return "common/SaveRestore"; }

    const foundation::Block<> AcceptHandler, CancelHandler;
};

}  // namespace framework
