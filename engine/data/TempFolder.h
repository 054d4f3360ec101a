/*
 * Ties a temporary folder to the lifetime of an object.
 */
#pragma once

#include <filesystem>
#include <string_view>

namespace engine {

class TempFolder {
public:
    TempFolder();
    // A copy would remove the folder while the other object still uses it.
    TempFolder(const TempFolder&) = delete;
    TempFolder& operator=(const TempFolder&) = delete;
    ~TempFolder();

    const std::filesystem::path& Path() const { return path; }
    void Write(std::string_view name, std::string_view bytes) const;

private:
    std::filesystem::path path;
};

}  // namespace engine
