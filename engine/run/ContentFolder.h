#pragma once

#include <filesystem>

namespace engine {

// Where a program finds its data, whichever folder it was started from: here, beside itself, or in a folder above it,
// as where it was built. Throws when it is nowhere.
std::filesystem::path ContentFolder(const std::filesystem::path& name);
std::filesystem::path ContentFolder(const std::filesystem::path& name, const std::filesystem::path& program);

}  // namespace engine
