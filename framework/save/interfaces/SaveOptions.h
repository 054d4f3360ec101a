#pragma once

#include <optional>

#include "framework/save/format/Save.h"

namespace framework {

enum class SaveStatus { NotFound, Corrupted, Valid, Discarded };
enum class SaveLocationType { Local, Cloud, Exchange, External };
enum class SaveServiceLoadPriority { Undefined, Local, Cloud, Exchange };

// One bit for each SaveLocationType.
enum class SaveLocationFilters { None = 0, Local = 1, Cloud = 2, Exchange = 4, External = 8, All = 15 };

inline bool HasLocationFlag(SaveLocationFilters filters, SaveLocationType type) {
    return static_cast<int>(filters) >> static_cast<int>(type) & 1;
}

// Options of one save, such as SaveOptions().DoIgnoreSaveTimer(). By default, the present state is written to every
// place.
class SaveOptions {
public:
    std::optional<Save> SaveOverride;                // written instead of the present state
    std::optional<EncodedSave> EncodedSaveOverride;  // the same for an encoded save, which the device writes as it is
    SaveLocationFilters LocationFilters = SaveLocationFilters::All;
    bool IgnoreSaveTimer = false;  // true: the cloud is written even if that was done a moment ago
    bool ClearLocalSave = false;   // true: the save on the device is deleted instead
    bool OnExit = false;           // true: the game may end now, so the save is written when the call returns
    bool ForServices = false;      // true: a copy for services, which lacks the player's keys for other services
    // True: the player has done nothing that must be kept; see framework::ByItself.
    bool ByItself = false;

    bool HasOverride() const { return SaveOverride || EncodedSaveOverride; }
    // True: this save makes a new state of the castle, unless it has an override.
    bool IsDeed() const { return !ByItself && !OnExit; }
    bool SkipLocalSave() const { return !HasLocationFlag(LocationFilters, SaveLocationType::Local); }
    bool SkipCloudSave() const { return !HasLocationFlag(LocationFilters, SaveLocationType::Cloud); }

    SaveOptions& WithSaveOverride(Save save) { return SaveOverride = std::move(save), *this; }
    SaveOptions& WithEncodedSaveOverride(EncodedSave save) { return EncodedSaveOverride = std::move(save), *this; }
    SaveOptions& WithLocationFilters(SaveLocationFilters filters) { return LocationFilters = filters, *this; }
    SaveOptions& DoIgnoreSaveTimer() { return IgnoreSaveTimer = true, *this; }
    SaveOptions& DoClearLocalSave() { return ClearLocalSave = true, *this; }
    SaveOptions& DoByItself() { return ByItself = true, *this; }
    SaveOptions& WithOnExit() { return OnExit = true, *this; }
    SaveOptions& DoForServices() { return ForServices = true, *this; }
};

}  // namespace framework
