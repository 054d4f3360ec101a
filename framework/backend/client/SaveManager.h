#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/core/Task.h"

namespace framework::zelk {

struct Save {
    std::string Key, Data;
};

class ISavable {
public:
    virtual ~ISavable() = default;
    virtual std::optional<Save> ToSave() const = 0;
};

// The file in which the backend's client saves its data on this device, with one text for each module. It is separate
// from the player's save.
class SaveManager {
public:
    SaveManager();

    engine::Task<> LoadSaveManager();
    std::optional<std::string> GetSave(const std::string& key) const;  // the text that was loaded from the file
    void AddSavable(const ISavable* savable) { savables.push_back(savable); }
    void SaveState();  // if this fails, the old file stays intact

    engine::Event<> OnSaveFailed;

private:
    const std::filesystem::path file;
    std::map<std::string, std::string> saves;
    std::vector<const ISavable*> savables;
};

}  // namespace framework::zelk
