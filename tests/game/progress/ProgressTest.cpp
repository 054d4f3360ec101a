/*
 * Plays tutorial battles from the menu and ends them by a direct call to GameOver(), to check
 * which lesson the saves lead to and what a restart makes of a victory.
 */
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/progress/Saves.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

using ProgressTest = framework::StartedGame;

// One defeat and three victories are played. The lesson number is read anew in each round, and the
// battle must be the one with that Id.
TEST_F(ProgressTest, AVictoryLeadsToTheNextLesson) {
    for (const GameOverState end : {GameOverState::Lose, GameOverState::Win, GameOverState::Win, GameOverState::Win}) {
        const int lesson = Saves::Get().GetInt("tutorial_arena_number");
        Tap("Menu/Fight");
        ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
        EXPECT_EQ(BattleManager::GameMode(), GameMode::Tutorial);
        EXPECT_EQ(BattleManager::CastleConfig().Id, lesson);
        BattleManager::Get().GameOver(end, GameOverStatus::Debug);
        stage.Advance(engine::Seconds(2));
        Tap("RewardBlock/Continue");
        WaitForMenu(stage);
    }
    // After the third victory the same button opens the registration instead of another lesson.
    Tap("Menu/Fight");
    EXPECT_NE(TextOf("Register/Settings/Panel/Ribbon/Title"), "") << "now he meets others, and tells them who he is";
    EXPECT_TRUE(Saves::Get().GetBoolean("is_tutorial_complete")) << "an update must not take his progress for nothing";
    EXPECT_TRUE(Saves::Get().GetBoolean("show_rate_stars")) << "winners may be asked to rate the game";
}

TEST_F(ProgressTest, ALessonThatWasWonOnTwoDevicesCountsOnce) {
    Tap("Menu/Fight");
    ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
    BattleManager::Get().GameOver(GameOverState::Win, GameOverStatus::GoalAchieved, 1);
    stage.Advance(engine::Seconds(0.3f));
    // The number written here stands for progress from another device, arriving after the victory
    // on this one. It must survive the restart as it is: 1 must not grow to 2, nor 0 to 1.
    for (const int wonElsewhere : {1, 0}) {
        Saves::Get().PutInt("tutorial_arena_number", wonElsewhere);
        Saves::Get().Save();
        stage.Advance(engine::Seconds(0.3f));
        stage.Restart();
        WaitForMenu(stage);
        EXPECT_EQ(Saves::Get().GetInt("tutorial_arena_number"), wonElsewhere);
    }
}

}  // namespace
}  // namespace game
