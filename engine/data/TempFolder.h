#pragma once

#include <filesystem>
#include <string_view>

namespace engine {

// A new folder that is deleted when this object is destroyed.
class TempFolder {
public:
    TempFolder();
    TempFolder(const TempFolder&) = delete;
    TempFolder& operator=(const TempFolder&) = delete;
    ~TempFolder();

    const std::filesystem::path& Path() const { return path; }
    // Writes a file into the folder, such as "templates/archer.json", and creates missing folders.
    void Write(std::string_view name, std::string_view bytes) const;

private:
    std::filesystem::path path;
};

}  // namespace engine
