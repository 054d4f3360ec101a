#pragma once

#include <filesystem>

namespace services {

// Offers the numbers, texts and records of a game's content/ to all devices that ask the services whose folder this is.
// The services may be running: the next launch check tells of it. What was offered before is replaced as a whole.
void Publish(const std::filesystem::path& content, const std::filesystem::path& folder);

}  // namespace services
