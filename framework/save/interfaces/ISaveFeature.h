#pragma once

#include "engine/core/Task.h"
#include "foundation/AsyncResult.h"
#include "framework/save/interfaces/SaveOptions.h"

namespace framework {
class ISaveProvider;

// The save, for those on whom its feature rests itself: QNGC::Feature<ISaveFeature>().
class ISaveFeature {
public:
    virtual ~ISaveFeature() = default;

    virtual engine::Task<foundation::AsyncResult<>> SaveAndWait(
        SaveOptions options) = 0;                    // ends when the device has it
    virtual ISaveProvider* SaveManager() const = 0;  // none before the save was loaded

    // Ends once the cloud has told whether he has played on elsewhere, or does not tell now. What comes by itself waits
    // for that: it belongs to the castle that stays.
    virtual engine::Task<> WhenSettled() = 0;
    // Ends once the cloud has told, however long that takes. Until then another castle may take this one's place, and
    // what is confirmed to a store is lost with it.
    virtual engine::Task<> WhenCertain() = 0;
};

}  // namespace framework
