#pragma once

#include <set>
#include <string>

namespace tools {

// Returns the chests and sticker packs in the current game data, such as "config.json: reward_chests: 5". Players may
// own them, so published data must not lack any.
std::set<std::string> WhatPlayersCanOwn();

}  // namespace tools
