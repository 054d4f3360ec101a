#include <gtest/gtest.h>

#include "tests/framework/started/StartedGame.h"
#include "tests/game/life/Life.h"

namespace game {
namespace {

class LifeTest : public framework::StartedGame {};

TEST_F(LifeTest, GoldAndCardsAddUpForTenDays) {
    Life life(stage, 15, 1);
    Life::Day last;
    std::int64_t in = 0, out = 0;
    for (int day = 1; day <= 10; ++day) {
        last = life.Live();
        in += last.goldIn;
        out += last.goldOut;
        const auto now = Life::Belongings::Now();
        EXPECT_EQ(now.gold, life.Account().gold) << "day " << day;
        EXPECT_EQ(now.crystals, life.Account().crystals) << "day " << day;
        EXPECT_EQ(now.points, life.Account().points) << "day " << day;
        EXPECT_EQ(now.cards, life.Account().cards) << "day " << day;
        ASSERT_EQ(now.levels, life.Account().levels) << "day " << day;
    }
    EXPECT_EQ(in - out, last.gold);
    EXPECT_GE(last.age, 2);
    EXPECT_GT(last.deck, 3) << "he has become stronger";
    life.Return();
    EXPECT_TRUE(Life::Belongings::Now() == life.Account()) << "nothing is lost, and nothing comes twice";
}

}  // namespace
}  // namespace game
