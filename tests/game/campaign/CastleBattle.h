#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "tests/game/campaign/Commander.h"
#include "tests/stage/Stage.h"

namespace game {
class BattleSettings;

struct Strength {
    std::string cards = "101:111:121:102";  // ids of the units in the player's deck
    int level = 1;                          // the level to which these cards and the player's tower are raised
    int castle = 1;                         // the level of the castle's walls and guns
    // True: opponents in the arena have cards of the same level, and play like those of the highest league.
    bool isEqual = false;
};

// A league of the arena. The battle against the computer takes place on its newest map.
enum class League : int {};

class CastleBattle {
public:
    CastleBattle(int castle, const Strength& strength, std::uint32_t seed);
    CastleBattle(League league, const Strength& strength, std::uint32_t seed);

    engine::Stage stage;

    // Each of these functions plays for a second or a little longer.
    void Play();
    void Rush(const std::string& card);
    void Dabble();  // plays like a beginner
    void Wait();    // doesn't touch the screen

    double Time() const;  // seconds since the battle began
    bool IsOver() const;  // the battle has ended, or has lasted for 15 minutes
    bool IsWon() const;
    std::string Report() const;  // such as "Win, GoalAchieved, after 132 s"

private:
    CastleBattle(const Strength& strength, std::uint32_t seed);
    void Begin(std::shared_ptr<BattleSettings> battle);

    Commander commander{stage};
    double begin = 0;
};

}  // namespace game
