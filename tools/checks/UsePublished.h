#pragma once

#include <filesystem>

namespace tools {

// From now on, this game reads published data, as the players' games do. offered: the `content` folder that
// services::Publish has written.
void UsePublished(const std::filesystem::path& offered);

}  // namespace tools
