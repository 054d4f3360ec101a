#pragma once

#include <string>
#include <vector>

namespace tools {

// Checks the game's records and configuration. Returns a line for each mistake.
std::vector<std::string> CheckContent();

}  // namespace tools
