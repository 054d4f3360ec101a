#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

#include "remote/Backend.h"

namespace framework::zelk {

// One version of the game's content on the device. Another thread may use it.
class ContentFolder {
public:
    std::filesystem::path place;  // the version's folder; its files are in Resources/
    std::string secret;
    std::vector<std::string> encryptedExtensions;

    bool ValidateResources(const remote::ContentNews& news) const;  // true: all announced files are there and unchanged
    // Replaces the content with that of an archive. Throws if the archive isn't the announced one; nothing has changed
    // then.
    void Fill(const std::filesystem::path& archive, const remote::ContentNews& news) const;
    // Returns nothing if the file is missing, or if it is encoded and was edited.
    std::optional<std::string> ReadText(const std::filesystem::path& file) const;

private:
    bool Fits(const std::string& hash, const std::string& md5) const;
    bool IsEncrypted(const std::filesystem::path& file) const;
    void EncryptFiles() const;
};

}  // namespace framework::zelk
