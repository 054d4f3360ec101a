#pragma once

#include <filesystem>

namespace tools {

// Publishes the data, texts and records in `content` for all devices that have this version of the game and use the
// services in the folder `data` (their --data). Devices use them from their next start on. Content with faults is
// refused, and so is content that lacks something players may own.
void PublishContent(const std::filesystem::path& content, const std::filesystem::path& data);
void WithdrawContent(const std::filesystem::path& data);  // from then on, devices use the content of their release

}  // namespace tools
