#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/AssetKinds.h"
#include "engine/assets/Record.h"
#include "engine/base/Archive.h"

namespace game {

// Records that are delivered together: a folder of content/records/, or an archive of such files from a server.
class RecordBundle {
public:
    static std::filesystem::path Shipped(std::string_view name);

    explicit RecordBundle(const std::filesystem::path& place);  // throws when it cannot be opened

    std::vector<std::string> Names() const;  // of the files, without folder and ending

    // In any letter case. None when there is no such record; throws when it is broken.
    engine::Asset<engine::Record> Load(std::string_view name) const;

private:
    void Add(engine::AssetFile file);

    bool isShipped = false;
    std::map<std::string, engine::AssetFile> files;  // by name in small letters; shipped ones are read by the assets
};

}  // namespace game
