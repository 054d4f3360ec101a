#pragma once

#include <set>
#include <string>

namespace tools {

// Returns everything in the current game data that players can own, such as "config.json: reward_chests: 5". Published
// data must not lack any of it.
std::set<std::string> WhatPlayersCanOwn();

}  // namespace tools
