#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "engine/assets/Record.h"
#include "engine/base/Archive.h"
#include "engine/data/Records.h"

namespace game {

// The numbers and records that ship with the game, and that a server may replace between two releases.
// A damaged download never stops the game: it is reported, and what was shipped serves.
class GameFiles {
public:
    static GameFiles& Get();

    // Where the downloaded copy of "config.json" or "units" lies, if there is one. Set by who talks to the server.
    std::function<std::optional<std::filesystem::path>(const std::string& name)> findDownloaded;

    // Calls `read` with the downloaded file, and with the shipped one if there is no other or if that call throws.
    void Read(const std::string& name, const std::filesystem::path& shipped,
              const std::function<void(const std::filesystem::path& file)>& read) const;

    // Records that are delivered together lie in content/records/units/, or in the archive "units".
    static std::filesystem::path ShippedRecords(std::string_view bundle);

    // content/config/ and its name, as it is
    std::string ReadText(const std::string& name) const;

    template <class T>
    std::shared_ptr<const T> ReadConfig(const std::string& name) const {
        auto config = std::make_shared<T>();
        ReadJson(name, [&](engine::JsonReader& reader) {
            *config = T();
            reader.Any(*config);
        });
        return config;
    }

    // One record of a bundle: content/records/fsm/ or the archive "fsm". None when it has no such record.
    engine::Asset<engine::Record> LoadRecord(const std::string& bundle, const std::string& name) const;

private:
    void ReadJson(const std::string& name, const std::function<void(engine::JsonReader& reader)>& read) const;
};

}  // namespace game
