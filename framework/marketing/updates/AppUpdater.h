/*
 * Offers the update check and the update itself without keeping any state, which is why all its
 * methods are const.
 */
#pragma once

#include "engine/core/Task.h"
#include "engine/phone/Updates.h"
#include "foundation/Block.h"

namespace framework {

class AppUpdater {
public:
    engine::Task<engine::UpdateState> CheckUpdate() const;
    bool CanUpdate() const;
    void StartUpdate(foundation::Block<> onStart, foundation::FailBlock onFail) const;
};

}  // namespace framework
