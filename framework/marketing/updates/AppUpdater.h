#pragma once

#include "engine/core/Task.h"
#include "engine/phone/Updates.h"
#include "foundation/Block.h"

namespace framework {

// Asks the phone's store for a newer version of the game, and lets the phone install it if possible.
class AppUpdater {
public:
    engine::Task<engine::UpdateState> CheckUpdate() const;  // Failed if the store doesn't answer
    bool CanUpdate() const;
    void StartUpdate(foundation::Block<> onStart, foundation::FailBlock onFail) const;
};

}  // namespace framework
