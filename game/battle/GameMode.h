#pragma once

namespace game {

enum class GameMode {  // each mode is one bit, so that modes can be combined, as in Arena
    Any = 1,
    Tutorial = 2,
    Map = 4,
    PvE = 8,
    CustomPvP = 16,
    QuickPvP = 32,
    Test = 64,  // the player only watches, and the result brings him nothing
    Arena = PvE | CustomPvP | QuickPvP
};

constexpr bool ArenaMode(GameMode mode) { return (static_cast<int>(mode) & ~static_cast<int>(GameMode::Arena)) == 0; }

}  // namespace game
