#pragma once

#include <filesystem>
#include <string>

#include "engine/base/Json.h"

namespace engine {
class Archive;
}

namespace services {

// A folder of the game's content that devices download: one archive, with a new version whenever a file has changed.
class ContentArchive {
public:
    void Describe(engine::Archive& archive);

    // What the launch check tells of it; null when there is no such folder.
    engine::Json Announce(const std::filesystem::path& folder, const std::string& address, const std::string& secret);
    std::string Name() const;  // "12.zip"
    const std::string& Bytes() const { return bytes; }

private:
    int version = 0;
    std::string digest;  // of all files, when this version was made
    std::string bytes;
};

}  // namespace services
