#pragma once

#include "engine/core/Task.h"
#include "engine/phone/Updates.h"
#include "foundation/Block.h"

namespace framework {

// Asks the phone's store for a newer game, and lets the phone fetch it where it can.
class AppUpdater {
public:
    engine::Task<engine::UpdateState> CheckUpdate() const;  // a store that says nothing has failed
    bool CanUpdate() const;
    void StartUpdate(foundation::Block<> onStart, foundation::FailBlock onFail) const;
};

}  // namespace framework
