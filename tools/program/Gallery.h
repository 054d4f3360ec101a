#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace tools {

// Keeps a picture of every screen, in every language and for small, usual and long phones, and names the texts that do
// not fit or have no translation. Then the run ends.
void MakeGallery(const std::filesystem::path& folder);

std::vector<std::string> AllWindows();  // in order, as Window::Open takes them

}  // namespace tools
