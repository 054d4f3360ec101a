#include "game/flow/BattleManager.h"
#include "game/flow/BattleSettings.h"
#include "game/flow/Saves.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

using ProgressTest = framework::StartedGame;

TEST_F(ProgressTest, WhoeverWinsMeetsTheNextOne) {
    const struct {
        GameMode mode;
        std::int64_t castle;
        GameOverState end;
    } fights[] = {
        {GameMode::Tutorial, 0, GameOverState::Lose}, {GameMode::Tutorial, 0, GameOverState::Win},
        {GameMode::Tutorial, 1, GameOverState::Win},  {GameMode::Tutorial, 2, GameOverState::Win},
        {GameMode::Map, 0, GameOverState::Tie},       {GameMode::Map, 0, GameOverState::Win},
        {GameMode::Map, 1, GameOverState::Win},
    };
    for (const auto& fight : fights) {
        Tap("Menu/Fight");
        ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
        EXPECT_EQ(BattleManager::Settings().GameMode, fight.mode);
        EXPECT_EQ(BattleManager::CastleConfig().Id, fight.castle);
        BattleManager::Get().GameOver(fight.end, GameOverStatus::Debug);
        stage.Advance(engine::Seconds(2));
        Tap("RewardBlock/Continue");
        if (!TextOf("AdReward/Panel/Title").empty())
            Tap("AdReward/Panel/Cancel");
        WaitForMenu(stage);
        if (fight.mode == GameMode::Map)
            Tap("CampaignMap/Controls/Home");  // it shows what he has won
    }
    EXPECT_TRUE(Saves::Get().GetBoolean("is_tutorial_complete")) << "an update must not take his progress for nothing";
    EXPECT_TRUE(Saves::Get().GetBoolean("show_rate_stars")) << "who wins may be asked how he likes the game";
}

}  // namespace
}  // namespace game
