#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <string>

#include "engine/base/Json.h"
#include "engine/data/JsonView.h"

namespace services {

// Numbers that the services and the players' games must agree on, as the games have them: as they were published here,
// or else as they were shipped. Publishing takes effect at once.
class Numbers {
public:
    engine::JsonView Of(const std::string& file);  // "clans.json"; valid until the next call for the same file

    std::function<std::filesystem::path()> published;  // the folder that the games download; empty: none

private:
    struct Known {
        std::filesystem::path file;
        std::filesystem::file_time_type written;
        engine::Json tree;
    };
    static Known Read(const std::filesystem::path& file);

    std::map<std::string, Known> known;  // by name
};

}  // namespace services
