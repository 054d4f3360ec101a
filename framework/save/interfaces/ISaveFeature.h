#pragma once

#include <string>

#include "engine/core/Task.h"
#include "foundation/AsyncResult.h"
#include "framework/save/interfaces/SaveOptions.h"

namespace framework {
class Deliveries;
class ISaveProvider;

// The player's save, also for code that SaveFeature itself depends on. Use QNGC::Feature<ISaveFeature>().
class ISaveFeature {
public:
    virtual ~ISaveFeature() = default;

    virtual engine::Task<foundation::AsyncResult<>> SaveAndWait(SaveOptions options) = 0;
    virtual ISaveProvider* SaveManager() const = 0;  // null before the save is loaded

    virtual framework::Deliveries& Deliveries() = 0;
    virtual const std::string& CastleName() const = 0;  // the same on all devices that have this castle

    // Ends when it is settled with which castle the player continues, or when the cloud doesn't answer.
    virtual engine::Task<> WhenSettled() = 0;
};

}  // namespace framework
