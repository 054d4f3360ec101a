/*
 * Drives a battle pass through a season: points raise its level, time ends it, and a save carries
 * it over a restart. The fixture's pass has three stages of 100 points and runs for 1000 seconds
 * of the stage's clock, so tests move time through the stage and then read the pass. Loading goes
 * through the same Describe as saving, with a reader in place of the writer. The last test needs
 * no pass and checks a published configuration alone.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/base/Error.h"
#include "engine/data/JsonArchive.h"
#include "framework/quests/battlepass/BattlePassInstance.h"
#include "tests/stage/Stage.h"

namespace framework {
namespace {

class BattlePassTest : public testing::Test {
public:
    static BattlePassDataConfig ThreeStages() {
        BattlePassDataConfig params;
        params.TimeToEnd = 1000;
        params.StagesList.resize(3);
        params.LevelPoints = 100;
        return params;
    }
    std::string State() const { return std::to_string(pass.Level()) + "+" + std::to_string(pass.Points()); }

    // Declared before the pass, so it is constructed first and destroyed last.
    engine::Stage stage;
    BattlePassInstance pass{ThreeStages()};
};

TEST_F(BattlePassTest, PointsRaiseTheLevelDuringASeason) {
    pass.AddPoints(250);
    EXPECT_EQ(State(), "0+0") << "none has begun";
    pass.TriggerBattlePass();
    EXPECT_EQ(State(), "1+0");
    pass.AddPoints(250);
    EXPECT_EQ(State(), "3+50");
    pass.TriggerBattlePass();
    EXPECT_EQ(State(), "3+50") << "it runs already";
    pass.AddLevel();
    EXPECT_EQ(State(), "4+50") << "a stage that is skipped keeps the points";
    pass.Reset();
    pass.AddPoints(250);
    pass.AddPoints(250);
    // From level 1, three stages take 300 points to reach level 4. The other 200 of the 500 are
    // dropped and not kept as a remainder.
    EXPECT_EQ(State(), "4+0") << "there is nothing more to reach";

    stage.Away(engine::Seconds(1001));
    EXPECT_FALSE(pass.GetBattlePassStarted());
    bool isRefused = false;
    pass.TryPurchaseBattlePass({}, [&](std::int64_t, const std::string&) { isRefused = true; });
    EXPECT_TRUE(isRefused) << "nobody pays for a season that is over";
    pass.TriggerBattlePass();
    EXPECT_EQ(State(), "1+0");
}

// The season's end is saved as text. In older saves it was a number.
TEST_F(BattlePassTest, ASeasonGoesOnAfterARestart) {
    pass.TriggerBattlePass();
    const std::int64_t left = pass.GetSecondsToEnd();
    engine::JsonWriter writer;
    pass.Describe(writer);
    engine::Json saved = writer.Result();
    EXPECT_TRUE(saved["time_to_end"].is_string());
    // The list holds copies made before the loop starts, so overwriting the saved value inside the
    // loop does not change the second case.
    for (const engine::Json& end :
         {saved["time_to_end"], engine::Json(std::stoll(std::string(saved["time_to_end"])))}) {
        saved["time_to_end"] = end;
        BattlePassInstance loaded(ThreeStages());
        engine::JsonReader reader(saved, "a save");
        loaded.Describe(reader);
        EXPECT_EQ(loaded.GetSecondsToEnd(), left) << end;
    }
}

TEST_F(BattlePassTest, KnowsWhetherARewardCanBeTaken) {
    BattlePassDataConfig params = ThreeStages();
    params.StagesList[0].FreeReward = params.StagesList[1].FreeReward = params.StagesList[1].PaidReward =
        RewardsConfig{.BaseReward = RewardConfig()};
    BattlePassInstance pass(params);
    // Every call loads into the same pass, so a load has to replace what the call before it left.
    // Taken rewards are numbered from 1, and level 3 means that stages 1 and 2 are complete: with
    // {1} taken, the free reward of stage 2 is left.
    const auto hasReward = [&](int level, std::vector<int> free, std::vector<int> paid, bool purchased) {
        const engine::Json saved = {{"current_level", foundation::PInt(level).ToString()},
                                    {"taken_free_rewards", free},
                                    {"taken_paid_rewards", paid},
                                    {"pass_purchased", purchased}};
        engine::JsonReader reader(saved, "a save");
        pass.Describe(reader);
        return pass.HasReward();
    };
    EXPECT_FALSE(hasReward(1, {}, {}, true)) << "no stage is complete";
    EXPECT_TRUE(hasReward(3, {1}, {}, false));
    EXPECT_FALSE(hasReward(3, {1, 2}, {}, false));
    EXPECT_TRUE(hasReward(3, {1, 2}, {}, true)) << "the paid reward can be taken";
    EXPECT_FALSE(hasReward(4, {1, 2}, {2}, true)) << "the other stages bring nothing";
    EXPECT_FALSE(hasReward(2000000000, {1, 2, 3}, {}, false)) << "there are three stages, whatever a save says";
}

// A published file without passes or stages is refused. Otherwise one bad file would take away every player's pass, and
// what he has paid for it.
TEST(BattlePassConfigTest, AFileWithoutPassesOrStagesIsRefused) {
    for (const char* file : {R"({"level_points": 170})", R"({"level_points": 170, "battle_pass_list": [{"id": 1}]})"}) {
        const engine::Json published = engine::Json::parse(file);
        engine::JsonReader reader(published, "a published file");
        BattlePassConfig config;
        // Reading must accept both files, as an exception here would fail the test. Refusing them
        // is left to Check.
        config.Describe(reader);
        EXPECT_THROW(config.Check(), engine::Error) << file;
    }
}

}  // namespace
}  // namespace framework
