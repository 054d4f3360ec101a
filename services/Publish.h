#pragma once

#include <filesystem>
#include <string>

namespace services {

// Offers the numbers, texts and records of a game's content/ to all devices that ask the services whose folder this is.
// The services may be running: the next launch check tells of it. What was offered before is replaced as a whole.
// version: of the game, whose devices alone have it, since the next release brings newer numbers; empty: of any.
void Publish(const std::filesystem::path& content, const std::filesystem::path& folder,
             const std::string& version = {});

// Of "records/units/army/Archer.json" below content/. All other files come with a release alone.
bool IsPublished(const std::filesystem::path& file);

// From their next start on, the devices use what their game has brought.
void Withdraw(const std::filesystem::path& folder, const std::string& version);

std::string PublishedFor(const std::filesystem::path& offered);  // that version

}  // namespace services
