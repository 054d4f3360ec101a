#pragma once

#include <filesystem>

namespace services {

// Copies all that services remember, keys included, while they go on: data and copy are what --data names. Readable for
// its owner alone, who has everybody's castles with it.
void BackUp(const std::filesystem::path& data, const std::filesystem::path& copy);

}  // namespace services
