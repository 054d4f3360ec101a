/*
 * Creates a folder with a unique name in the system's temporary directory, and removes it with its
 * content at the end.
 */
#include "engine/data/TempFolder.h"

#include <cerrno>
#include <cstdlib>
#include <fstream>
#include <string>
#include <system_error>

namespace engine {

TempFolder::TempFolder() {
    std::string name = (std::filesystem::temp_directory_path() / "castles-XXXXXX").string();
    // Replaces the six X in `name` itself, which is the real path afterwards.
    if (!mkdtemp(name.data()))
        throw std::system_error(errno, std::generic_category(), name);
    path = name;
}

TempFolder::~TempFolder() {
    // With an error code, a failed removal can't throw from the destructor.
    std::error_code ignored;
    std::filesystem::remove_all(path, ignored);
}

void TempFolder::Write(std::string_view name, std::string_view bytes) const {
    const std::filesystem::path file = path / name;
    std::filesystem::create_directories(file.parent_path());
    std::ofstream(file, std::ios::binary) << bytes;
}

}  // namespace engine
