#pragma once

#include <filesystem>

namespace tools {

// From now on this game reads what players download, as theirs do: `offered` is what services::Publish has made.
void UsePublished(const std::filesystem::path& offered);

}  // namespace tools
