#pragma once

#include <functional>
#include <string>

#include "engine/core/Task.h"
#include "foundation/AsyncResult.h"
#include "framework/save/interfaces/SaveOptions.h"

namespace framework {
class Deliveries;
class ISaveProvider;

// The save, for those on whom its feature rests itself: QNGC::Feature<ISaveFeature>().
class ISaveFeature {
public:
    virtual ~ISaveFeature() = default;

    virtual engine::Task<foundation::AsyncResult<>> SaveAndWait(
        SaveOptions options) = 0;                    // ends when the device has it
    virtual ISaveProvider* SaveManager() const = 0;  // none before the save was loaded

    // Runs what happens without the player: the end of a day or a season with its rewards, prices, clocks. It makes no
    // new state of the castle, so nobody has to choose between two castles because of it. Saves wait until it is
    // complete.
    virtual void ByItself(const std::function<void()>& change) = 0;

    virtual framework::Deliveries& Deliveries() = 0;    // what the player has got and the cloud hasn't heard of yet
    virtual const std::string& CastleName() const = 0;  // alike on all devices that have this castle

    // Ends when it is known with which castle the player continues, or when the cloud doesn't answer. That takes a
    // minute at most, but for a battle or a question to the player.
    virtual engine::Task<> WhenSettled() = 0;
};

}  // namespace framework
