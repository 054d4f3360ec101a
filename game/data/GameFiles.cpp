#include "game/data/GameFiles.h"

#include <nlohmann/json.hpp>

#include "engine/assets/Assets.h"
#include "engine/assets/Bundle.h"
#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"

namespace game {

namespace {

std::string ReadWhole(const std::filesystem::path& file) {
    std::optional<std::string> text = engine::Files::Get().Read(file);
    if (!text)
        throw engine::Error("there is no file " + file.string());
    return std::move(*text);
}

std::filesystem::path Shipped(const std::string& name) {
    return engine::Files::Get().Path(engine::Root::Shipped, "config/" + name);
}

}  // namespace

GameFiles& GameFiles::Get() { return engine::Singles::Now().Of<GameFiles>(); }

void GameFiles::Read(const std::string& name, const std::filesystem::path& shipped,
                     const std::function<void(const std::filesystem::path& file)>& read) const {
    if (const auto downloaded = findDownloaded ? findDownloaded(name) : std::nullopt)
        try {
            read(*downloaded);
            return;
        } catch (const std::exception&) {
            engine::ReportException("The downloaded " + name + " is of no use");
        }
    read(shipped);
}

std::filesystem::path GameFiles::ShippedRecords(std::string_view bundle) {
    return engine::Files::Get().Path(engine::Root::Shipped, "records/" + std::string(bundle));
}

std::string GameFiles::ReadText(const std::string& name) const {
    std::string text;
    Read(name, Shipped(name), [&](const std::filesystem::path& file) { text = ReadWhole(file); });
    return text;
}

void GameFiles::ReadJson(const std::string& name, const std::function<void(engine::JsonReader& reader)>& read) const {
    Read(name, Shipped(name), [&](const std::filesystem::path& file) {
        const engine::Json tree = engine::ParseJson(ReadWhole(file), name);
        if (!tree.is_object())
            throw engine::Error(name + ": expected an object");
        engine::JsonReader reader(tree, name);
        read(reader);
    });
}

engine::Asset<engine::Record> GameFiles::LoadRecord(const std::string& bundle, const std::string& name) const {
    engine::Asset<engine::Record> record;
    Read(bundle, ShippedRecords(bundle), [&](const std::filesystem::path& place) {
        record = engine::Bundle(engine::Assets::Get(), place).Load<engine::Record>(name);
    });
    return record;
}

}  // namespace game
