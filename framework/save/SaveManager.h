#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Json.h"

namespace framework {
class ISaveable;

enum class SavePriority { Default, Important };  // Important: the player must not lose it, whatever comes next

// Keeps the game's own parts of the save, knows about launches and sessions, and saves from time to time.
class SaveManager {
public:
    explicit SaveManager(const engine::Json& saved);  // the game's part of the last save; null for a first launch
    ~SaveManager();

    void AddSaveable(ISaveable* saveable);                               // until the run ends; the same again: nothing
    const engine::Json* GetSaveDataByKey(const std::string& key) const;  // none: not in the loaded save

    void Save(SavePriority priority);  // now; nothing before the game is launched, nor while somebody blocks it
    void TryToSave();                  // unless it was saved within the last minute
    bool RegisterSaveBlocker(const void* blocker);
    bool UnregisterSaveBlocker(const void* blocker);

    bool IsFirstLaunch() const { return prevSessionTime < 0; }
    std::int64_t FirstLaunchTime() const { return firstLaunchTime; }  // Unix time
    bool LaunchedOnNewDevice() const { return newDevice; }            // the save was not made on this one
    float TimeBetweenSessions() const;                                // seconds
    float TimeFromLastSave() const;
    bool FirstTouched = false;  // the player has touched the game once

    // For the save feature.
    void PostInit();
    void Tick(float seconds);
    engine::Json ToJson();
    engine::Event<SavePriority> onSave;

private:
    void FromJson(const engine::Json& saved);

    std::vector<ISaveable*> saveables;
    std::vector<const void*> saveBlockers;
    std::unique_ptr<engine::Json> loaded;  // by key
    std::int64_t firstLaunchTime = -1;
    std::int64_t prevSessionTime = -1, saveTime = -1;  // total time of the trusted clock
    std::string deviceId;
    bool newDevice = true, initialized = false;
    float autoSaveTimer = 0;
};

}  // namespace framework
