#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Referable.h"
#include "engine/core/Task.h"
#include "foundation/Block.h"
#include "foundation/Protected.h"

namespace engine {
class UiRect;
}

namespace framework {

// Questions that the core asks the player. The feature that shows alerts implements them: QNGC::Feature<ICoreAlerts>().
class ICoreAlerts {
public:
    virtual ~ICoreAlerts() = default;

    // Alerts wait until there is a root to show them in.
    virtual void SetRoot(engine::Ref<engine::UiRect> newRoot) = 0;
    virtual engine::Task<> AskToTryAgain(std::int64_t code) = 0;  // ends when the player has pressed the button
    virtual engine::Task<bool> AgreesToSpend(foundation::PDouble crystals, std::string whatFor) = 0;
    virtual void AskToLeave(foundation::Block<> onAccept, foundation::Block<> onCancel) = 0;
};

}  // namespace framework
