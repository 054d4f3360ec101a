#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <string>

#include "engine/base/Json.h"
#include "engine/data/JsonView.h"

namespace services {

// Game data that the services must know exactly as the players' games do: the published version, or else the one that
// came with the game. Newly published data takes effect at once.
class Numbers {
public:
    engine::JsonView Of(const std::string& file);  // "clans.json"; valid until the next call for the same file

    std::function<std::filesystem::path()> published;  // the folder that the games download; empty if there is none

private:
    struct Known {
        std::filesystem::path file;
        std::filesystem::file_time_type written;
        engine::Json tree;
    };
    static Known Read(const std::filesystem::path& file);

    std::map<std::string, Known> known;  // by file name
};

}  // namespace services
