#pragma once

#include <filesystem>
#include <optional>
#include <string>

#include "remote/Backend.h"

namespace services {

// A folder of the game's content that devices download: one archive, with a new version whenever a file has changed.
class ContentArchive {
public:
    void Describe(engine::Archive& archive);

    // What the launch check tells of it; nothing when there is no such folder. It is packed when a file has changed:
    // each start of a game asks.
    std::optional<remote::ContentNews> Announce(const std::filesystem::path& folder, const std::string& address,
                                                const std::string& secret);
    std::string Name() const;  // "12.zip"
    const std::string& Bytes() const { return bytes; }
    bool IsNew() const { return version == 0; }

private:
    void Pack(const std::filesystem::path& folder, const std::string& secret);

    int version = 0;
    std::string digest;        // of all files, when this version was made
    std::string bytes, looks;  // looks: the files' names, sizes and times when they were packed
    remote::ContentNews news;
};

}  // namespace services
