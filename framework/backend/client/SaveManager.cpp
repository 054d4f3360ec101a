#include "framework/backend/client/SaveManager.h"

#include <exception>

#include "engine/core/InBackground.h"
#include "engine/data/Files.h"
#include "engine/data/Graph.h"
#include "engine/data/Log.h"
#include "framework/backend/network/Logger.h"

namespace framework::zelk {

using engine::Files;

namespace {

// The file keeps the class names that older versions of the game wrote.
const engine::GraphShape& Shape() {
    static const engine::GraphShape shape{.library = "Quarnel.ZELK",
                                          .root = "Quarnel.ZELK.Saving.SaveState",
                                          .member = "saves",
                                          .element = "Quarnel.ZELK.Saving.Save",
                                          .fields = {"key", "data"}};
    return shape;
}

}  // namespace

SaveManager::SaveManager() : file(Files::Get().Path(engine::Root::Data, "zelk/state.dic")) {}

engine::Task<> SaveManager::LoadSaveManager() {
    try {
        const std::optional<std::string> bytes = Files::Get().Read(file);
        if (!bytes) {
            Logger::LogMessage("Can't find state file. New state created");
            co_return;
        }
        const std::vector<engine::GraphRow> rows =
            co_await engine::InBackground([bytes = *bytes] { return engine::ReadGraph(Shape(), bytes); });
        for (const engine::GraphRow& row : rows)
            if (row[0] && row[1])
                saves.emplace(*row[0], *row[1]);
        Logger::LogMessage("State file successfully loaded");
    } catch (const std::exception& error) {
        engine::Log(engine::LogLevel::Warning, "SerializationException in ZELK; " + std::string(error.what()));
        std::error_code ignored;  // keep the damaged file: it may still show what the player has bought
        std::filesystem::rename(file, file.string() + ".bad", ignored);
        Logger::LogMessage("Can't deserialize state file. New state created");
    }
}

std::optional<std::string> SaveManager::GetSave(const std::string& key) const {
    const auto found = saves.find(key);
    return found == saves.end() ? std::nullopt : std::optional(found->second);
}

void SaveManager::SaveState() {
    std::vector<engine::GraphRow> rows;
    for (const ISavable* savable : savables)
        if (const std::optional<Save> save = savable->ToSave())
            rows.push_back({save->Key, save->Data});
    try {
        Files::Replace(file, engine::WriteGraph(Shape(), rows));
        Logger::LogMessage("State saved");
    } catch (const std::exception& error) {
        engine::Log(engine::LogLevel::Warning, error.what());
        OnSaveFailed.Raise();
    }
}

}  // namespace framework::zelk
