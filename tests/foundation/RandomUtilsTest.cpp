#include <gtest/gtest.h>

#include "foundation/RandomUtils.h"
#include "tests/folder/TestRun.h"

namespace foundation {
namespace {

class RandomUtilsTest : public testing::Test {
protected:
    const engine::TestRun run;
};

TEST_F(RandomUtilsTest, HeavierChoicesComeMoreOften) {
    int second = 0;
    for (int i = 0; i < 4000; ++i)
        second += RandomUtils::GetRandomIndexFromProbabilityArray({{1, 3}});
    EXPECT_NEAR(second, 3000, 150);

    const std::vector<std::string> chests = {"wood", "silver", "gold"};
    for (int i = 0; i < 20; ++i) {
        EXPECT_EQ(*RandomUtils::GetRandomItem(chests, [](const std::string& chest) { return chest == "gold"; }),
                  "gold");
        EXPECT_EQ(RandomUtils::GetRandomKeyFromProbabilityMap({{7, 0}, {9, 2}}), 9);
        EXPECT_TRUE(RandomUtils::GetBoolFromProbability(1));
    }
}

TEST_F(RandomUtilsTest, WithoutWeightsTheFirstIsTaken) {
    EXPECT_EQ(RandomUtils::GetRandomIndexFromProbabilityArray({{0, 0, 0}}), 0);
    EXPECT_EQ(RandomUtils::GetRandomKeyFromProbabilityMap({{7, 0}, {9, 0}}), 7);
    EXPECT_EQ(RandomUtils::GetRandomIndexFromProbabilityArray({}), -1);
    EXPECT_EQ(RandomUtils::GetRandomKeyFromProbabilityMap({}), -1);
    EXPECT_EQ(RandomUtils::GetRandomItem(std::vector<int>(), [](int) { return 1; }), nullptr);
}

}  // namespace
}  // namespace foundation
