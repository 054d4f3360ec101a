#pragma once

#include <filesystem>

namespace tools {

// From now on, this game reads published data, as the players' games do. offered: a folder that services::Publish has
// made.
void UsePublished(const std::filesystem::path& offered);

}  // namespace tools
