#pragma once

#include <filesystem>

namespace tools {

// Offers a copy of the game's content with other numbers, texts and records to all devices of this game's version that
// ask the services whose --data this is: if a battle could begin with it, and nobody loses by it. They have it at their
// next start. This game itself runs with the content of its release.
void PublishContent(const std::filesystem::path& content, const std::filesystem::path& data);
void WithdrawContent(const std::filesystem::path& data);  // from then on they use what their game has brought

}  // namespace tools
