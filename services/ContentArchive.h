#pragma once

#include <filesystem>
#include <optional>
#include <string>

#include "remote/Backend.h"

namespace services {

// A folder of the game's content that devices download as one archive. It gets a new version whenever a file has
// changed.
class ContentArchive {
public:
    void Describe(engine::Archive& archive);

    // What the launch check tells devices about the archive; empty if the folder doesn't exist. Each starting game asks
    // for this, so the archive isn't packed again until a file has changed.
    std::optional<remote::ContentNews> Announce(const std::filesystem::path& folder, const std::string& address,
                                                const std::string& secret);
    std::string Name() const;  // such as "12.zip"
    const std::string& Bytes() const { return bytes; }
    bool IsNew() const { return version == 0; }

private:
    void Pack(const std::filesystem::path& folder, const std::string& secret);

    int version = 0;
    std::string digest;
    std::string bytes, looks;  // looks: tells whether anything has changed since the files were packed
    remote::ContentNews news;
};

}  // namespace services
