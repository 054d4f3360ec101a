#pragma once

#include <cstdint>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "game/players/PlayerControllerAI.h"
#include "tests/stage/Stage.h"

namespace game {

// A battle of the arena that computers fight alone. They have the same cards and castles: only their minds differ.
class BotBattle {
public:
    // arena: its id in castles.json. minds: names in records/fsm, from the first seat on.
    BotBattle(int arena, const std::vector<std::string>& minds, std::uint32_t seed);

    engine::Stage stage;
    void Advance();  // a second

    const std::vector<PlayerControllerAI*>& Sides() const { return sides; }
    double Time() const;                // game time since it began
    bool IsStanding(int side) const;    // its castle
    std::optional<int> Winner() const;  // whose castle is the last that stands; none: two do, or none does
    bool IsOver() const;
    std::optional<double> HungerBegan() const { return hunger; }        // Time() when the last gold was dug
    const std::set<std::string>& Fighters() const { return fighters; }  // the records of those who ever marched

private:
    std::vector<PlayerControllerAI*> sides;
    double begin = 0;
    std::optional<double> hunger;
    std::set<std::string> fighters;
};

}  // namespace game
