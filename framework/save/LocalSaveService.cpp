#include "framework/save/LocalSaveService.h"

#include <exception>
#include <filesystem>
#include <nlohmann/json.hpp>
#include <optional>
#include <string>

#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "foundation/Logger.h"

namespace framework::LocalSaveService {

using engine::Files;
using engine::Json;
namespace fs = std::filesystem;

namespace {

constexpr const char* tag = "LocalSaveService";

fs::path FilePath() { return Files::Get().Path(engine::Root::Data, "main.state"); }
fs::path LastValidatedPath() { return Files::Get().Path(engine::Root::Data, "main.state.lastvalidated"); }

Json Read(const fs::path& file, IsWhole isWhole) {
    try {
        const std::optional<std::string> text = Files::Get().Read(file);
        if (!text)
            return {};
        Json save = engine::ParseJson(*text, file.string());
        if (isWhole(save))
            return save;
        foundation::Logger::Warning(tag, "Save load failed: " + file.string() + " is no whole save.");
    } catch (const std::exception& error) {
        foundation::Logger::Warning(tag, std::string("Save load failed: ") + error.what());
    }
    return {};
}

void KeepCopy() {
    try {
        Files::Get().Replace(LastValidatedPath(), Files::Get().Read(FilePath()).value());
    } catch (const std::exception& error) {  // no copy is worth a start that fails
        foundation::Logger::Warning(tag, error.what());
    }
}

}  // namespace

Json Load(IsWhole isWhole) {
    Json save = Read(FilePath(), isWhole);
    if (!save.is_null()) {
        KeepCopy();
        return save;
    }
    std::error_code error;
    if (fs::exists(FilePath(), error))  // somebody may still want to look at it
        fs::rename(FilePath(), Files::Get().Path(engine::Root::Data, "main.state.bad"), error);
    return Read(LastValidatedPath(), isWhole);
}

void Save(const Json& save) { Files::Get().Replace(FilePath(), engine::WriteJson(save), ".backup"); }

}  // namespace framework::LocalSaveService
