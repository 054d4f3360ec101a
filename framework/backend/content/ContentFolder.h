#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

#include "remote/Backend.h"

namespace framework::zelk {

// One version of the game's content on the device. It works on values of its own, so that another thread can do it.
class ContentFolder {
public:
    std::filesystem::path place;  // the files lie below Resources/
    std::string secret;           // by which the backend proves that they are its own
    std::vector<std::string> encryptedExtensions;

    bool ValidateResources(const remote::ContentNews& news) const;  // all that was announced is there, and unchanged
    // Puts an archive in place of what is there. Throws when it is not as it was announced; nothing has changed then.
    void Fill(const std::filesystem::path& archive, const remote::ContentNews& news) const;
    std::optional<std::string> ReadText(const std::filesystem::path& file) const;  // nothing when somebody edited it

private:
    bool Fits(const std::string& hash, const std::string& md5) const;
    bool IsEncrypted(const std::filesystem::path& file) const;
    void EncryptFiles() const;
};

}  // namespace framework::zelk
