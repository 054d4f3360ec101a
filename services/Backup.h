#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "engine/base/Error.h"

namespace services {

// Copies everything that the services remember, even while they run. data: the folder that their --data option names.
// copy: a folder that can take its place later. Only the owner can read the copied files.
void BackUp(const std::filesystem::path& data, const std::filesystem::path& copy);

// Copies a player's castle to a file in `to`, to continue on a new computer, and his castles of earlier days to files
// of their own. The services may keep running. name: the player's name or number; if several players have this name,
// the castles of all are copied. seal: that of the services' certificate. port: for a player who has played with
// --services 127.0.0.1:PORT; 0 for all others.
std::vector<std::filesystem::path> TakeCastles(const std::filesystem::path& data, const std::string& name,
                                               const std::filesystem::path& to, const std::string& seal, int port = 0);

// Throws if the folder is an incomplete copy, or if its database or keys are damaged beyond repair. Without this check,
// the services would create new ones, and no longer know their players.
void CheckFolder(const std::filesystem::path& data);

// what: such as "is damaged"
engine::Error LostKeys(const std::filesystem::path& file, const std::string& what);

}  // namespace services
