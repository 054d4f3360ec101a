#pragma once

#include <filesystem>

namespace engine {

// Finds the folder `name` in the current folder, beside the program, or above the program, which may run in its build
// folder. Throws an Error if there is no such folder.
std::filesystem::path ContentFolder(const std::filesystem::path& name);
std::filesystem::path ContentFolder(const std::filesystem::path& name, const std::filesystem::path& program);

}  // namespace engine
