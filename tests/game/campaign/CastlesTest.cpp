#include <gtest/gtest.h>

#include "tests/game/campaign/CastleBattle.h"

namespace game {
namespace {

std::string Fight(int castle, const Strength& strength, std::uint32_t seed) {
    CastleBattle battle(castle, strength, seed);
    while (!battle.IsOver())
        battle.Play();
    return battle.Report();
}

// tools/balance/battles.py plays all of them, many times over.
TEST(CastlesTest, AGoodPlayerWinsWhatHisCardsAreStrongEnoughFor) {
    EXPECT_TRUE(Fight(0, {.level = 4}, 1).starts_with("Win"));
}

TEST(CastlesTest, EqualDiceGiveEqualBattles) { EXPECT_EQ(Fight(0, {}, 7), Fight(0, {}, 7)); }

TEST(CastlesTest, WhoDoesNothingLoses) {
    CastleBattle battle(0, {.level = 4}, 1);
    while (!battle.IsOver())
        battle.Wait();
    EXPECT_TRUE(battle.Report().starts_with("Lose"));
}

}  // namespace
}  // namespace game
