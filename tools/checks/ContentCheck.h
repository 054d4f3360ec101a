#pragma once

#include <string>
#include <vector>

namespace tools {

// Returns a line for each mistake.
std::vector<std::string> CheckContent();

}  // namespace tools
