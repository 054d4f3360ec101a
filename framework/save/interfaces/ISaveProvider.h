#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Json.h"

namespace framework {
class ISaveable;

enum class SavePriority { Default, Important };  // Important: the player has done something that must be kept

// Gives the game's own parts access to the save.
class ISaveProvider {
public:
    virtual ~ISaveProvider() = default;

    virtual bool IsFirstLaunch() const = 0;
    virtual std::int64_t FirstLaunchTime() const = 0;  // in Unix seconds (TimeModule::ActualTime)
    virtual bool LaunchedOnNewDevice() const = 0;
    virtual float TimeBetweenSessions() const = 0;  // seconds since the last session was last saved; 0 on a new device
    virtual float TimeFromLastSave() const = 0;
    // When the last session was last saved, in seconds of TimeModule::TotalTime; negative: never.
    virtual std::int64_t PrevSessionTime() const = 0;
    virtual std::int64_t SaveTime() const = 0;  // the same for this session
    // True: the analytics has been told of the player's first touch, maybe in an earlier session.
    virtual bool FirstTouched() const = 0;
    virtual void SetFirstTouched(bool touched) = 0;

    virtual void SetSaveables(const std::vector<ISaveable*>& all) = 0;
    virtual void AddSaveables(const std::vector<ISaveable*>& more) = 0;
    virtual void AddSaveable(ISaveable* saveable) = 0;  // must exist until the game ends; adding it twice has no effect
    // Null if the loaded save has no part with this key, or if Unload() has freed it.
    virtual const engine::Json* GetSaveDataByKey(const std::string& key) const = 0;

    virtual bool RegisterSaveBlocker(const void* blocker) = 0;
    virtual bool UnregisterSaveBlocker(const void* blocker) = 0;

    // Does nothing until the game has started, and while a SaveBlocker exists.
    virtual void Save(SavePriority priority) = 0;
    virtual void TryToSave() = 0;  // does nothing if the last save is less than a minute old
    virtual void Unload() = 0;     // frees the loaded parts of all saveables; call it when they have read them
};

}  // namespace framework
