#include <gtest/gtest.h>

#include "app/Classes.h"
#include "engine/screen/Screen.h"
#include "game/flow/BattleManager.h"
#include "game/flow/BattleSettings.h"
#include "game/flow/GameOverController.h"
#include "game/flow/SelfPlay.h"
#include "tests/framework/started/StartedGame.h"
#include "tests/game/ui/battle/Commander.h"

namespace game {
namespace {

// The first castles, played with one finger.
class CommanderTest : public testing::Test {
protected:
    static void SetUpTestSuite() { app::RegisterClasses(); }

    static std::string Fight(int castle, std::uint32_t seed, bool isPlayed) {
        engine::Stage stage({.scene = "Start", .seed = seed});
        framework::StartedGame::WaitForMenu(stage);
        BattleManager::Get().StartBattle(BattleSettings::OfCampaign(castle));
        SelfPlay::Get().Begin(SelfPlay::Leads::Enemies);
        EXPECT_TRUE(stage.Until(BattleManager::IsRunning));
        stage.Advance(engine::Seconds(1));
        if (isPlayed)
            Commander(stage).Play(engine::Seconds(600));
        else
            stage.Until([] { return !BattleManager::IsRunning(); }, engine::Seconds(900));
        return SelfPlay::Get().Report();
    }
};

TEST_F(CommanderTest, WinsTheFirstCastles) {
    for (const int castle : {0})
        EXPECT_TRUE(Fight(castle, 5, true).starts_with("Win")) << "castle " << castle;
}

TEST_F(CommanderTest, EqualDiceGiveEqualBattles) { EXPECT_EQ(Fight(0, 7, true), Fight(0, 7, true)); }

TEST_F(CommanderTest, LosesWhenHeDoesNothing) { EXPECT_TRUE(Fight(0, 5, false).starts_with("Lose")); }

}  // namespace
}  // namespace game
