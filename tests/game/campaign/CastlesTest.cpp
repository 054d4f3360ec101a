#include <gtest/gtest.h>

#include "engine/core/Broker.h"
#include "game/common/GameMessages.h"
#include "tests/game/campaign/CastleBattle.h"

namespace game {
namespace {

std::string Fight(int castle, const Strength& strength, std::uint32_t seed) {
    CastleBattle battle(castle, strength, seed);
    while (!battle.IsOver())
        battle.Play();
    return battle.Report();
}

// tools/balance/battles.py plays all castles many times. The results of the battles below hardly depend on the seed.
TEST(CastlesTest, AGoodPlayerWinsCastlesThatMatchHisCards) {
    constexpr int creepHollow = 0, longNight = 3, threeDens = 6, sleepingBell = 10, lostHeroes = 13;
    const struct {
        int castle;
        Strength strength;
        const char* end;
    } cases[] = {
        {creepHollow, {.level = 4, .castle = 3}, "Win"},
        {longNight, {.level = 4, .castle = 3}, "Win"},
        {threeDens, {.level = 1}, "Lose"},
        {sleepingBell, {.level = 14, .castle = 5}, "Win"},
        {lostHeroes, {.level = 1}, "Win"},
    };
    for (const auto& c : cases) {
        const std::string end = Fight(c.castle, c.strength, 4);
        EXPECT_TRUE(end.starts_with(c.end)) << "castle " << c.castle << ", level " << c.strength.level << ": " << end;
    }
}

// The victories must come from fighting, not from both castles starving when the gold has run out.
TEST(CastlesTest, AGoodPlayerWinsMostOfHisFirstArenaFights) {
    constexpr int fights = 3;
    int won = 0;
    for (std::uint32_t seed = 1; seed <= fights; ++seed) {
        CastleBattle battle(League(1), {.cards = "101:111"}, seed);
        bool isHungry = false;
        const auto hunger =
            engine::Broker::Get().Subscribe(MessageID::SuddenDead, [&](const engine::Message&) { isHungry = true; });
        while (!battle.IsOver())
            battle.Play();
        won += battle.IsWon() && !isHungry;
        for (const std::string& error : battle.stage.TakeErrors())
            // The game may report that a program plays, which is true here.
            EXPECT_NE(error.find("Autoclicker"), error.npos) << error;
    }
    EXPECT_GT(won, fights / 2);
}

TEST(CastlesTest, EqualSeedsGiveEqualBattles) { EXPECT_EQ(Fight(0, {}, 7), Fight(0, {}, 7)); }

TEST(CastlesTest, APlayerWhoDoesNothingLoses) {
    constexpr int borderPost = 2;
    CastleBattle battle(borderPost, {.level = 4}, 1);
    while (!battle.IsOver())
        battle.Wait();
    EXPECT_TRUE(battle.Report().starts_with("Lose"));
}

}  // namespace
}  // namespace game
