#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "tests/game/campaign/Commander.h"
#include "tests/stage/Stage.h"

namespace game {
class BattleSettings;

// What somebody has collected and trained until he comes to a battle.
struct Strength {
    std::string cards = "101:111:121:102";  // ids, as he has put them into his deck
    int level = 1;                          // of all of them, and of his tower
    int castle = 1;                         // of his castle's walls and guns
    bool isEqual = false;                   // so are the arena's enemies, and as clever as those of the highest league
};

// The league whose newest arena a battle is fought in, against a computer.
enum class League : int {};

// A battle of the campaign or the arena, from its first moment on.
class CastleBattle {
public:
    CastleBattle(int castle, const Strength& strength, std::uint32_t seed);
    CastleBattle(League league, const Strength& strength, std::uint32_t seed);

    engine::Stage stage;

    // A second each.
    void Play();  // as a good player would
    void Rush(const std::string& card);
    void Dabble();  // as a beginner
    void Wait();    // nobody touches the screen

    double Time() const;  // seconds since it began
    bool IsOver() const;  // somebody has won, or nobody ever will
    bool IsWon() const;
    std::string Report() const;  // "Win, GoalAchieved, after 132 s"

private:
    CastleBattle(const Strength& strength, std::uint32_t seed);  // in the menu
    void Begin(std::shared_ptr<BattleSettings> battle);

    Commander commander{stage};
    double begin = 0;  // game time
};

}  // namespace game
