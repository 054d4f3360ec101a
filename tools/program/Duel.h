#pragma once

#include <filesystem>

namespace tools {

struct DuelOptions {
    std::filesystem::path track;  // where it is written down; empty: nowhere
    float pace = 1;               // without a window: so many times as fast as the real time
};

// Two games that are started so find each other and fight by themselves; the result is printed.
void FightDuel(const DuelOptions& options);

}  // namespace tools
