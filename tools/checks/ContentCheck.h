#pragma once

#include <string>
#include <vector>

namespace tools {

// Follows everything that the game's records and configuration refer to: one line for each fault.
std::vector<std::string> CheckContent();

}  // namespace tools
