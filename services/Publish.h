#pragma once

#include <filesystem>
#include <string>

namespace services {

// Offers data, texts and records of a game's content/ to the devices that use the services in this folder, in place of
// what was offered before. The services may keep running. version: only this version of the game downloads them; empty:
// every version.
void Publish(const std::filesystem::path& content, const std::filesystem::path& folder,
             const std::string& version = {});

// True: Publish() offers this file; all others come only with a release. file: relative to content/, such as
// "records/units/army/Archer.json".
bool IsPublished(const std::filesystem::path& file);

// Ends the offer. From their next start on, devices of this version use the data that came with their game.
void Withdraw(const std::filesystem::path& folder, const std::string& version);

std::string VersionOf(const std::filesystem::path& offered);

}  // namespace services
