#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Json.h"

namespace framework {
class ISaveable;

enum class SavePriority { Default, Important };  // Important: the player must not lose it, whatever comes next

// To whom the game's parts talk about the save.
class ISaveProvider {
public:
    virtual ~ISaveProvider() = default;

    virtual bool IsFirstLaunch() const = 0;
    virtual std::int64_t FirstLaunchTime() const = 0;  // Unix time
    virtual bool LaunchedOnNewDevice() const = 0;      // the save was not made on this one
    virtual float TimeBetweenSessions() const = 0;     // seconds
    virtual float TimeFromLastSave() const = 0;
    virtual std::int64_t PrevSessionTime() const = 0;  // total time of the trusted clock; below 0: none
    virtual std::int64_t SaveTime() const = 0;         // the same
    virtual bool FirstTouched() const = 0;             // the player has touched the game once
    virtual void SetFirstTouched(bool touched) = 0;

    virtual void SetSaveables(const std::vector<ISaveable*>& all) = 0;  // in place of those before
    virtual void AddSaveables(const std::vector<ISaveable*>& more) = 0;
    virtual void AddSaveable(ISaveable* saveable) = 0;  // until the run ends; the same again: nothing
    virtual const engine::Json* GetSaveDataByKey(const std::string& key) const = 0;  // none: not in the loaded save

    virtual bool RegisterSaveBlocker(const void* blocker) = 0;
    virtual bool UnregisterSaveBlocker(const void* blocker) = 0;

    virtual void Save(SavePriority priority) = 0;  // nothing before the game is launched, nor while somebody blocks it
    virtual void TryToSave() = 0;                  // unless it was saved within the last minute
    virtual void Unload() = 0;                     // nobody will ask for the loaded save any more
};

}  // namespace framework
