#pragma once

#include <filesystem>

namespace tools {

// Offers this game's content to all devices of its version that ask the services whose --data this is: if a battle
// could begin with it. They have it at their next start.
void PublishContent(const std::filesystem::path& data);
void WithdrawContent(const std::filesystem::path& data);  // from then on they use what their game has brought

}  // namespace tools
