#pragma once

#include <string>

#include "engine/core/Task.h"
#include "foundation/AsyncResult.h"
#include "framework/save/interfaces/SaveOptions.h"
#include "framework/save/interfaces/SaveSelectionType.h"

namespace framework {

class SaveLoadOptions {
public:
    std::string PlayerId;
};

// A place that keeps saves.
class ISaveService {
public:
    using Loaded = foundation::AsyncResult<std::optional<Save>>;  // a success always has a save

    virtual ~ISaveService() = default;

    virtual bool Active() const = 0;
    virtual bool PreferOverLocal() const = 0;  // true: its save replaces the device's without a question
    virtual SaveLocationType LocationType() const = 0;
    virtual SaveServiceLoadPriority LoadPriority() const = 0;  // the place with the highest priority is asked first
    // True: a save without anything new is sent there only from time to time.
    virtual bool SaveOnTimerElapse() const = 0;
    virtual bool SkipSavingOnExit() const { return false; }

    virtual engine::Task<foundation::AsyncResult<>> Save(framework::Save save) = 0;
    virtual engine::Task<Loaded> Load(SaveLoadOptions options) = 0;
};

// This interface and those below are abilities that only some places have.
class ICanSaveEncodedData {
public:
    virtual ~ICanSaveEncodedData() = default;
    virtual engine::Task<foundation::AsyncResult<>> Save(EncodedSave encodedSave) = 0;
};

class ISupportsResolution {  // a place that compares its save with the device's, and asks the player if necessary
public:
    virtual ~ISupportsResolution() = default;
    virtual bool CanResolve() const = 0;
    virtual engine::Task<SaveSelectionType> Resolve(std::optional<Save> localSave) = 0;
};

class ISupportsReset {  // a place whose save the player may refuse, to start over
public:
    virtual ~ISupportsReset() = default;
    // Called when the player has refused; the new game may then replace this save.
    virtual engine::Task<> Discard() = 0;
};

class IRequiresLoadedDataSaving {  // a place that also gets the save with which the game starts
public:
    virtual ~IRequiresLoadedDataSaving() = default;
};

}  // namespace framework
