#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "engine/base/Json.h"
#include "engine/data/JsonView.h"

namespace services {

// Game data that the services must know exactly as the players' games do: the published version, or else the one that
// came with the game.
class Numbers {
public:
    // file: such as "clans.json". The result is valid until the next Refresh.
    engine::JsonView Of(const std::string& file);

    // Call it whenever a game starts, because that game may load newly published data. published: the folder that the
    // games download; empty if there is none.
    void Refresh(std::filesystem::path published);

private:
    struct Known {
        std::filesystem::path file;
        std::filesystem::file_time_type written;
        engine::Json tree;
    };
    static Known Read(const std::filesystem::path& file);
    std::filesystem::path FileOf(const std::string& name) const;

    std::filesystem::path folder;
    std::map<std::string, Known> known;
};

}  // namespace services
