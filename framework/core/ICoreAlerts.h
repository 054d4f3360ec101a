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

// What the core has to ask the player. The feature that shows alerts does it: QNGC::Feature<ICoreAlerts>().
class ICoreAlerts {
public:
    virtual ~ICoreAlerts() = default;

    virtual void SetRoot(engine::Ref<engine::UiRect> newRoot) = 0;  // without one alerts wait
    virtual engine::Task<> AskToTryAgain(std::int64_t code) = 0;    // ends when he has pressed the button
    virtual engine::Task<bool> AgreesToSpend(foundation::PDouble crystals, std::string whatFor) = 0;
    virtual void AskToLeave(foundation::Block<> onAccept, foundation::Block<> onCancel) = 0;  // the game
};

}  // namespace framework
