#pragma once

#include <cstdint>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "game/players/PlayerControllerAI.h"
#include "tests/stage/Stage.h"

namespace game {

// A battle of the arena between computer players with the same cards and equal castles. Their graphs decide how they
// play, and how high their cards' levels may be.
class BotBattle {
public:
    // `arena` is an id in castles.json. `minds` are names of graphs in records/fsm, one for each seat.
    BotBattle(int arena, const std::vector<std::string>& minds, std::uint32_t seed);

    engine::Stage stage;
    void Advance();  // plays for one second

    const std::vector<PlayerControllerAI*>& Sides() const { return sides; }
    double Time() const;  // in seconds of game time, since the battle began
    bool IsStanding(int side) const;
    std::optional<int> Winner() const;  // the side with the only castle that stands; empty if two stand, or none
    bool IsOver() const;
    // Empty until the last gold is dug.
    std::optional<double> HungerBegan() const { return hunger; }
    const std::set<std::string>& Fighters() const { return fighters; }  // the names of all squads that were bought

private:
    std::vector<PlayerControllerAI*> sides;
    double begin = 0;
    std::optional<double> hunger;
    std::set<std::string> fighters;
};

}  // namespace game
