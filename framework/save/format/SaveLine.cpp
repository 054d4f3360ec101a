#include "framework/save/format/SaveLine.h"

#include <algorithm>
#include <exception>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/base/Text.h"
#include "engine/data/Md5.h"
#include "engine/data/Preferences.h"
#include "engine/data/RandomKeys.h"
#include "engine/data/Records.h"
#include "engine/phone/Device.h"
#include "foundation/Logger.h"
#include "framework/save/format/Save.h"

namespace framework {

using engine::Preferences;

namespace {

// Identifies this device; GoOn() makes the key for each castle from it.
constexpr const char* deviceKey = "castle_device";
// The last state that was sent to the cloud or loaded: "COUNT NAME".
constexpr const char* lastKey = "castle_last_state";
constexpr std::size_t markLength = 8;
constexpr std::int64_t latest = std::int64_t{1} << 53;  // keeps an edited save from overflowing the count

}  // namespace

void SaveLine::Describe(engine::Archive& archive) {
    archive("name", name)("count", count)("states", states)("given_up", givenUp)("time", time);
    archive("player", player)("played", played)("age", age);
}

SaveLine SaveLine::Of(const Save& save) {
    const engine::JsonView data(save.Data());
    SaveLine line;
    try {
        engine::ReadRecord(data["ftrs"][key], line, key);
    } catch (const std::exception& error) {
        foundation::Logger::Warning("SaveLine", error.what());
        line = {};
    }
    line.count = std::clamp<std::int64_t>(line.count, 0, latest);
    line.time = std::clamp<std::int64_t>(line.time, 0, latest);
    // Older versions of the game don't update the line. For their saves, the state's number grows by the seconds since
    // the last update, and the device whose id is in the save counts as the one that made the state.
    const auto meta = save.SaveMetaInfoOrFallback();
    const std::int64_t saveTime = meta ? std::clamp<std::int64_t>(meta->SaveTime, 0, latest) : 0;
    if (line.count == 0 || line.time != saveTime) {
        line.NoteStateOf(data["gm"]["deviceId"].Text(), line.count + std::max<std::int64_t>(1, saveTime - line.time));
        line.time = saveTime;
    }
    return line;
}

void SaveLine::NoteStateOf(const std::string& device, std::int64_t state) {
    constexpr std::size_t most = 100;  // devices whose last states are kept
    states[device] = count = state;
    if (states.size() > most)
        states.erase(std::ranges::min_element(states, {}, [](const auto& one) { return one.second; }));
}

std::string SaveLine::LastDevice() const {
    const auto last = std::ranges::find(states, count, [](const auto& one) { return one.second; });
    return last == states.end() ? std::string() : last->first;
}

bool SaveLine::Contains(const SaveLine& other) const {
    const auto known = states.find(other.LastDevice());
    return known != states.end() && known->second >= other.count;
}

bool SaveLine::Includes(const SaveLine& other) const {
    const auto refused = givenUp.find(other.LastDevice());
    return Contains(other) || (refused != givenUp.end() && refused->second == other.count);
}

bool SaveLine::GrewOutOf(const SaveLine& other) const {
    return (other.name.empty() || other.name == name) && Includes(other);
}

// If the loaded castle is older than the state that this device has last loaded or sent to the cloud, an old save was
// restored here. The device then counts under a new key. Otherwise two different states could look the same.
void SaveLine::GoOn() {
    Preferences& device = Preferences::Get();
    if (name.empty())
        name = engine::RandomKeys::Get().Hex(2 * markLength);
    const std::string last = device.GetText(lastKey);
    const std::size_t space = last.find(' ');
    const bool isPutBack = space != last.npos && last.substr(space + 1) == name &&
                           engine::ToNumber<std::int64_t>(last.substr(0, space)).value_or(0) > count;
    std::string mark = device.GetText(deviceKey);
    if (mark.empty() || isPutBack) {
        mark = engine::RandomKeys::Get().Hex(markLength);
        device.Set(deviceKey, mark);
        device.Flush();
    }
    // The castle's name is in the key, because Contains() compares only keys, not names. The phone's id is in it,
    // because a new phone may have got a copy of all files of an old one.
    thisDevice = engine::Md5(mark + engine::Device::Get().Data().id + name).substr(0, markLength);
    Remember();
}

void SaveLine::NoteDeed(std::int64_t saveTime, std::int64_t date) {
    NoteStateOf(thisDevice, count + 1);
    played = date;
    age = saveTime;
}

void SaveLine::NoteSave(std::int64_t saveTime) {
    time = saveTime;
    if (count == 0)
        NoteStateOf(thisDevice, 1);
}

// Only this state of the other castle is given up, because an earlier one may still be somebody's castle in another
// account.
void SaveLine::GiveUp(const SaveLine& other) {
    if (other.count == 0)
        return;
    givenUp[other.LastDevice()] = other.count;
    NoteStateOf(thisDevice, std::max(count, other.count) + 1);
}

void SaveLine::Remember() const {
    Preferences& device = Preferences::Get();
    device.Set(lastKey, std::to_string(count) + " " + name);
    device.Flush();
}

}  // namespace framework
