#pragma once

#include <filesystem>

namespace engine {

// Finds the program's data, whichever folder it was started from. Looks in the current folder, beside the program, and
// in the folders above it, as a program may run where it was built. Throws if the data isn't found.
std::filesystem::path ContentFolder(const std::filesystem::path& name);
std::filesystem::path ContentFolder(const std::filesystem::path& name, const std::filesystem::path& program);

}  // namespace engine
