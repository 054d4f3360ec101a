#pragma once

#include <string>
#include <vector>

namespace tools {

// Checks all references in the game's records and configuration. Returns one line for each mistake.
std::vector<std::string> CheckContent();

}  // namespace tools
