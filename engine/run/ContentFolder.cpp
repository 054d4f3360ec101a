#include "engine/run/ContentFolder.h"

#include <system_error>

#include "engine/base/Error.h"

namespace engine {

std::filesystem::path ContentFolder(const std::filesystem::path& name) {
    std::error_code unknown;
    return ContentFolder(name, std::filesystem::read_symlink("/proc/self/exe", unknown));
}

std::filesystem::path ContentFolder(const std::filesystem::path& name, const std::filesystem::path& program) {
    if (std::filesystem::is_directory(name))
        return name;
    for (std::filesystem::path place = program; place.has_relative_path();) {
        place = place.parent_path();
        if (std::filesystem::is_directory(place / name))
            return place / name;
    }
    throw Error("there is no folder " + name.string() + "/ with the game's data, neither here nor beside the program");
}

}  // namespace engine
