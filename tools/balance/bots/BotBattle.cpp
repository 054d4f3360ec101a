// Plays one battle between two computer players; bots.py runs many of them.
//     bot_battle ARENA MIND MIND SEED [--tell]      --tell: prints what both own and do, every 10 s

#include "tests/game/botbattle/BotBattle.h"

#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <string>
#include <string_view>

#include "engine/objects/Object.h"
#include "game/ai/FsmAgent.h"
#include "game/map/places/PlaceForCave.h"
#include "game/units/fight/FightUnit.h"
#include "tests/game/botbattle/Dawdlers.h"

namespace {

void Tell(const game::PlayerControllerAI& side) {
    constexpr float halfOfMap = 50;
    const game::MapObject* castle = side.FirstCastle();
    int beyond = 0;
    for (const game::FightUnit* fighter : side.Fighters())
        beyond += castle && engine::Distance(fighter->Position(), castle->Position()) > halfOfMap;
    const auto* mind = side.Owner()->Get<game::FsmAgent>();
    std::printf(" | castle %4.0f age %d gold %4s workers %d mines %d towers %d squads %2d, %2d men far away, %s",
                castle ? castle->Health.Hp : 0, side.CastleLevel() + 1, side.GetMoneyPlayer().ToString().c_str(),
                side.GetCountsObject("Worker"), side.GetCountsObject("Cave"), side.GetCountsObject("ProtectBuild"),
                side.CountSquads(), beyond, mind && mind->ActiveState() ? mind->ActiveState()->Name.c_str() : "");
}

void Tell(const game::BotBattle& battle) {
    std::int64_t gold = 0;
    for (const game::PlaceForCave* site : battle.Sides().front()->FindObjectsInPreSpawned<game::PlaceForCave>())
        gold += site->CurrentCapacity();
    std::printf("%4.0f s, %4ld gold in the ground", battle.Time(), static_cast<long>(gold));
    for (const game::PlayerControllerAI* side : battle.Sides())
        Tell(*side);
    std::printf("\n");
}

}  // namespace

int main(int count, char** words) {
    constexpr double longest = 1200;  // seconds until an undecided battle is stopped
    const bool tells = count == 6 && std::string_view(words[5]) == "--tell";
    if (count != 5 && !tells) {
        std::fprintf(stderr,
                     "Usage: bot_battle ARENA MIND MIND SEED [--tell], such as: bot_battle 101 PvpLazy PvpMaster 1\n");
        return 2;
    }
    try {
        game::BotBattle battle(std::atoi(words[1]), {words[2], words[3]},
                               static_cast<std::uint32_t>(std::strtoul(words[4], nullptr, 10)));
        game::Dawdlers dawdlers(battle);
        while (!battle.IsOver() && battle.Time() < longest) {
            battle.Advance();
            dawdlers.Look();
            if (tells && std::lround(battle.Time()) % 10 == 0)
                Tell(battle);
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
