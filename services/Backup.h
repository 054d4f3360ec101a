#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "engine/base/Error.h"

namespace services {

// Copies all that services remember, keys included, while they go on: data and copy are what --data names. Readable for
// its owner alone, who has everybody's castles with it.
void BackUp(const std::filesystem::path& data, const std::filesystem::path& copy);

// Copies a player's last castle to a file in `to`, for a new computer. The services may be running. name: the player's
// name or number; there is one file for each player with this name. seal: of the services' certificate.
std::vector<std::filesystem::path> TakeCastles(const std::filesystem::path& data, const std::string& name,
                                               const std::filesystem::path& to, const std::string& seal);

// Throws when services that start there would know nobody any more, though a copy could bring all back: a game draws
// new keys in place of damaged ones, and to its friends they are of no use.
void CheckFolder(const std::filesystem::path& data);

// What then helps. what: "is damaged"
engine::Error LostKeys(const std::filesystem::path& file, const std::string& what);

}  // namespace services
