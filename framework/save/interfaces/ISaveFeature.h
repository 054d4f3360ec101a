#pragma once

#include <functional>
#include <string>

#include "engine/core/Task.h"
#include "foundation/AsyncResult.h"
#include "framework/save/interfaces/SaveOptions.h"

namespace framework {
class Deliveries;
class ISaveProvider;

// The player's save, for code that SaveFeature itself depends on. Use QNGC::Feature<ISaveFeature>().
class ISaveFeature {
public:
    virtual ~ISaveFeature() = default;

    // Ends when the device has the save.
    virtual engine::Task<foundation::AsyncResult<>> SaveAndWait(SaveOptions options) = 0;
    virtual ISaveProvider* SaveManager() const = 0;  // null before the save is loaded

    // Runs a change that the player hasn't made himself: rewards at the end of a day or season, prices, clocks. It
    // makes no new state of the castle, so nobody has to choose between two castles because of it. Nothing is saved
    // until the change is complete.
    virtual void ByItself(const std::function<void()>& change) = 0;

    virtual framework::Deliveries& Deliveries() = 0;    // what the player has received and the cloud doesn't know yet
    virtual const std::string& CastleName() const = 0;  // the same on all devices that have this castle

    // Ends when it is settled with which castle the player continues, or when the cloud doesn't answer. That takes a
    // minute at most, unless the player is in a battle or is being asked.
    virtual engine::Task<> WhenSettled() = 0;
};

}  // namespace framework
