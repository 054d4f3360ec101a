#pragma once

#include <filesystem>

namespace tools {

// Publishes the numbers and texts in `content`, and some of its records (see services::IsPublished), for all devices
// that have this version of the game and use the services in the folder `data` (their --data). Devices use them from
// their next start on. Content with faults is refused, and so is content that lacks something players may own.
void PublishContent(const std::filesystem::path& content, const std::filesystem::path& data);
// Withdraws the published content: from their next start on, devices use the content of their release.
void WithdrawContent(const std::filesystem::path& data);

}  // namespace tools
