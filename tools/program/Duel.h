#pragma once

#include <filesystem>

namespace tools {

struct DuelOptions {
    std::filesystem::path track;  // file for a record of the duel, see DuelTrack; empty: none
    float pace = 1;               // how many times as fast as real time the duel runs without a window
};

// Two games that are started with this find each other and fight a duel by themselves. Each prints the result.
void FightDuel(const DuelOptions& options);

}  // namespace tools
