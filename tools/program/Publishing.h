#pragma once

#include <filesystem>

namespace tools {

// Publishes a copy of the game's content, with changed data, texts and records, for all devices that have this version
// of the game and use the services in the folder `data` (their --data). It refuses content with which no battle could
// start, or that lacks something players own. Devices use it from their next start on. This game itself runs with the
// content of its release.
void PublishContent(const std::filesystem::path& content, const std::filesystem::path& data);
void WithdrawContent(const std::filesystem::path& data);  // from then on, devices use the content of their release

}  // namespace tools
