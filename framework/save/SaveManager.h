#pragma once

#include <memory>

#include "engine/base/Event.h"
#include "framework/save/interfaces/ISaveProvider.h"

namespace framework {

// Keeps the game's own parts of the save, knows about launches and sessions, and saves from time to time.
class SaveManager : public ISaveProvider {
public:
    explicit SaveManager(const engine::Json& saved);  // the game's part of the last save; null for a first launch
    ~SaveManager() override;

    bool IsFirstLaunch() const override { return prevSessionTime < 0; }
    std::int64_t FirstLaunchTime() const override { return firstLaunchTime; }
    bool LaunchedOnNewDevice() const override { return newDevice; }
    float TimeBetweenSessions() const override;
    float TimeFromLastSave() const override;
    std::int64_t PrevSessionTime() const override { return prevSessionTime; }
    std::int64_t SaveTime() const override { return saveTime; }
    bool FirstTouched() const override { return firstTouched; }
    void SetFirstTouched(bool touched) override { firstTouched = touched; }

    void SetSaveables(const std::vector<ISaveable*>& all) override;
    void AddSaveables(const std::vector<ISaveable*>& more) override;
    void AddSaveable(ISaveable* saveable) override;
    const engine::Json* GetSaveDataByKey(const std::string& key) const override;

    bool RegisterSaveBlocker(const void* blocker) override;
    bool UnregisterSaveBlocker(const void* blocker) override;
    bool SaveEnabled() const { return saveBlockers.empty(); }

    void Save(SavePriority priority) override;
    void TryToSave() override;
    void Unload() override;

    void PostInit();
    void Tick(float seconds);
    engine::Json ToJson();
    engine::Json ToJsonForServices();
    void Complete(engine::Json& copy) const;  // adds what ToJsonForServices() leaves out
    engine::Event<SavePriority> onSave;

private:
    void FromJson(const engine::Json& saved);

    std::vector<ISaveable*> saveables;
    std::vector<const void*> saveBlockers;
    std::unique_ptr<engine::Json> loaded;  // the parts of the loaded save, by key
    std::int64_t firstLaunchTime = -1;
    // When the last session and this one were last saved, in seconds of TimeModule::TotalTime; -1: never.
    std::int64_t prevSessionTime = -1, saveTime = -1;
    std::string deviceId;
    bool newDevice = true, initialized = false, firstTouched = false;
    float autoSaveTimer = 0;
};

}  // namespace framework
