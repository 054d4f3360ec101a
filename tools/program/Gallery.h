#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace tools {

// Saves pictures of the screens in every language, for a tablet, an ordinary phone and a long one. Reports faults, such
// as texts that don't fit. Then the run ends.
void MakeGallery(const std::filesystem::path& folder);

std::vector<std::string> AllWindows();  // the names of all windows, as Window::Open takes them, sorted

}  // namespace tools
