#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/core/Task.h"

namespace framework::zelk {

// A text that somebody keeps between two runs, under a key of his own.
struct Save {
    std::string Key, Data;
};

class ISavable {
public:
    virtual ~ISavable() = default;
    virtual std::optional<Save> ToSave() const = 0;  // nothing: there is nothing to keep
};

// What the backend's client keeps on this device, apart from the player's save: one file with a text for each module.
class SaveManager {
public:
    SaveManager();

    engine::Task<> LoadSaveManager();  // beside the game's start; a missing or damaged file gives an empty store
    std::optional<std::string> GetSave(const std::string& key) const;  // as it was loaded
    void AddSavable(const ISavable* savable) { savables.push_back(savable); }
    void SaveState();  // all of it; the old file or the new one, never half

    engine::Event<> OnSaveFailed;

private:
    const std::filesystem::path file;
    std::map<std::string, std::string> saves;
    std::vector<const ISavable*> savables;
};

}  // namespace framework::zelk
