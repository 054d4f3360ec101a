/*
 * Gathers the data of the registered saveables into one JSON object, and hands the parts of the
 * last save back to their owners. The constructor sorts that save by key into `loaded`, where
 * GetSaveDataByKey() looks parts up. Save() writes nothing itself: it raises onSave, and only
 * after PostInit() and while no blocker is registered. Tick() counts down to the automatic save.
 * ToJson() moves saveTime, from which TryToSave() measures its pause.
 */
#include "framework/save/SaveManager.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/data/JsonView.h"
#include "engine/data/Preferences.h"
#include "engine/data/RandomKeys.h"
#include "foundation/Protected.h"
#include "framework/core/TimeModule.h"
#include "framework/save/interfaces/ISaveable.h"

namespace framework {

using engine::Json;
using engine::JsonView;
using foundation::PInt;
using foundation::PLong;

namespace {

constexpr std::int64_t minResaveTime = 60;
constexpr float autoSaveTime = 300;
constexpr int saveVersion = 1;
constexpr const char* deviceIdKey = "deviceId";

// The save holds its longs as text; text that PLong can't parse gives `otherwise`, so one damaged
// number doesn't stop the loading.
std::int64_t ReadLong(const JsonView& text, std::int64_t otherwise) {
    PLong value;
    return PLong::TryParse(text.Text(), value) ? static_cast<std::int64_t>(value) : otherwise;
}

}  // namespace

// Without a saved object newDevice keeps its initial true and prevSessionTime its -1, so a first
// launch also gets a new device id.
SaveManager::SaveManager(const Json& saved) : loaded(std::make_unique<Json>(Json::object())) {
    if (saved.is_object())
        FromJson(saved);
    else
        firstLaunchTime = TimeModule::ActualTime();
    if (newDevice)
        deviceId = engine::RandomKeys::Get().Identifier();
}
SaveManager::~SaveManager() = default;

void SaveManager::FromJson(const Json& saved) {
    const JsonView from(saved);
    deviceId = from[deviceIdKey].Text();
    // The id is kept both in the save and in this device's preferences. A save that was made
    // elsewhere brings an id that the preferences here don't have.
    newDevice = deviceId.empty() || deviceId != engine::Preferences::Get().GetText(deviceIdKey);
    firstTouched = from["firstTouch"].Bool();
    firstLaunchTime = ReadLong(from["first_launch_time"], TimeModule::ActualTime());
    // An unreadable time becomes 0 rather than -1, because IsFirstLaunch() takes a negative value
    // for a first launch.
    prevSessionTime = ReadLong(from["time"], 0);
    TimeModule::Instance().RaiseTotalTime(prevSessionTime);
    // emplace() keeps the first part if a key occurs twice.
    for (const auto& [index, part] : from["save"].Items())
        loaded->emplace(part["key"].Text(), Json(part["data"].Tree()));
}

// Not a plain getter: it sets saveTime and stores the device id, so a call delays the next
// TryToSave() even if the result is thrown away.
Json SaveManager::ToJson() {
    saveTime = TimeModule::TotalTime();
    if (engine::Preferences& device = engine::Preferences::Get(); device.GetText(deviceIdKey) != deviceId) {
        device.Set(deviceIdKey, deviceId);
        device.Flush();
    }
    Json parts = Json::array();
    const auto add = [&](const std::string& key, Json data) {
        Json& part = parts.emplace_back(Json::object());
        part["key"] = key;
        part["data"] = std::move(data);
    };
    // This loop has to stay ahead of the next one, because ToJsonForServices() finds the parts by
    // index.
    for (ISaveable* saveable : saveables)
        add(saveable->SaveKey(), saveable->ToSaveData());
    for (const auto& [key, data] : loaded->items())  // parts whose owners haven't registered yet, or no longer exist
        if (std::ranges::none_of(saveables, [&](ISaveable* saveable) { return saveable->SaveKey() == key; }))
            add(key, data);
    return {{"time", PLong(saveTime).ToString()},
            {"version", PInt(saveVersion).ToString()},
            {"first_launch_time", PLong(firstLaunchTime).ToString()},
            {"firstTouch", firstTouched ? "True" : "False"},
            {deviceIdKey, deviceId},
            {"save", std::move(parts)}};
}

Json SaveManager::ToJsonForServices() {
    Json copy = ToJson();
    // The copy begins with the parts of `saveables`, in the same order.
    for (std::size_t i = 0; i < saveables.size(); ++i)
        copy["save"][i]["data"] = saveables[i]->ToSaveDataForServices();
    return copy;
}

// Matches by key and not by index, so the parts may come in another order. Parts without a
// registered owner stay as they are.
void SaveManager::Complete(Json& copy) const {
    for (Json& part : copy["save"])
        for (const ISaveable* saveable : saveables)
            if (saveable->SaveKey() == JsonView(part)["key"].Text())
                saveable->Complete(part["data"]);
}

void SaveManager::SetSaveables(const std::vector<ISaveable*>& all) {
    saveables.clear();
    AddSaveables(all);
}

void SaveManager::AddSaveables(const std::vector<ISaveable*>& more) {
    for (ISaveable* saveable : more)
        AddSaveable(saveable);
}

// Null and repeated pointers are ignored. The list doesn't own the saveables, so they must outlive
// their place in it.
void SaveManager::AddSaveable(ISaveable* saveable) {
    if (saveable && std::find(saveables.begin(), saveables.end(), saveable) == saveables.end())
        saveables.push_back(saveable);
}

// The pointer leads into `loaded`, so it must not be used after Unload() has erased that key.
const Json* SaveManager::GetSaveDataByKey(const std::string& key) const {
    const auto found = loaded->find(key);
    return found == loaded->end() ? nullptr : &*found;
}

// A request that comes too early or while blocked is dropped, not kept for later.
void SaveManager::Save(SavePriority priority) {
    if (initialized && saveBlockers.empty())
        onSave.Raise(priority);
}

void SaveManager::TryToSave() {
    // With saveTime at 1000, a call at 1059 does nothing and a call at 1060 saves.
    if (TimeModule::TotalTime() - saveTime >= minResaveTime)
        Save(SavePriority::Default);
}

// Registrations aren't counted: a second one for the same blocker returns false, and a single
// UnregisterSaveBlocker() lifts it.
bool SaveManager::RegisterSaveBlocker(const void* blocker) {
    if (!blocker || std::find(saveBlockers.begin(), saveBlockers.end(), blocker) != saveBlockers.end())
        return false;
    saveBlockers.push_back(blocker);
    return true;
}

bool SaveManager::UnregisterSaveBlocker(const void* blocker) { return std::erase(saveBlockers, blocker) > 0; }

float SaveManager::TimeBetweenSessions() const {
    return newDevice ? 0 : static_cast<float>(TimeModule::TotalTime() - prevSessionTime);
}

float SaveManager::TimeFromLastSave() const { return static_cast<float>(TimeModule::TotalTime() - saveTime); }

void SaveManager::Unload() {
    // Parts that nobody has registered for stay, and are written again with each save.
    for (ISaveable* saveable : saveables)
        loaded->erase(saveable->SaveKey());
}

void SaveManager::PostInit() {
    initialized = true;
    autoSaveTimer = autoSaveTime;
}

void SaveManager::Tick(float seconds) {
    if (!initialized)
        return;
    autoSaveTimer -= seconds;
    if (autoSaveTimer >= 0)
        return;
    // Starts a full period again even if TryToSave() declines. The overshoot is dropped, so one
    // very long tick leads to one attempt, not several.
    autoSaveTimer = autoSaveTime;
    TryToSave();
}

}  // namespace framework
