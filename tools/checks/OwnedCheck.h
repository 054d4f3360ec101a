#pragma once

#include <set>
#include <string>

namespace tools {

// All that players can own and that numbers may lack, as the game knows it now: "config.json: reward_chests: 5".
std::set<std::string> WhatPlayersCanOwn();

}  // namespace tools
