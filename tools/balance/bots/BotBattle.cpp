// One battle between two computers; bots.py plays many.
//     bot_battle ARENA MIND MIND SEED

#include "tests/game/botbattle/BotBattle.h"

#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <string>

#include "tests/game/botbattle/Dawdlers.h"

int main(int count, char** words) {
    constexpr double longest = 1200;  // seconds
    if (count != 5) {
        std::fprintf(stderr, "Usage: bot_battle ARENA MIND MIND SEED, such as: bot_battle 101 PvpLazy PvpMaster 1\n");
        return 2;
    }
    try {
        game::BotBattle battle(std::atoi(words[1]), {words[2], words[3]},
                               static_cast<std::uint32_t>(std::strtoul(words[4], nullptr, 10)));
        game::Dawdlers dawdlers(battle);
        while (!battle.IsOver() && battle.Time() < longest) {
            battle.Advance();
            dawdlers.Look();
        }
        std::printf("%d wins after %ld s\n", battle.Winner().value_or(-1), std::lround(battle.Time()));
        if (battle.HungerBegan())
            std::printf("hunger after %ld s\n", std::lround(*battle.HungerBegan()));
        for (const game::PlayerControllerAI* side : battle.Sides())
            std::printf("age %d\n", side->CastleLevel() + 1);
        for (const std::string& fighter : battle.Fighters())
            std::printf("fought: %s\n", fighter.c_str());
        for (const std::string& fault : dawdlers.Faults())
            std::printf("%s\n", fault.c_str());
    } catch (const std::exception& error) {
        std::fprintf(stderr, "bot_battle: %s\n", error.what());
        return 1;
    }
}
