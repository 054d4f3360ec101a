#include <gtest/gtest-spi.h>
#include <gtest/gtest.h>
#include <thread>

#include "engine/core/Clock.h"
#include "engine/data/Files.h"
#include "engine/data/Preferences.h"
#include "engine/run/AppState.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

TEST(StageTest, MovesTheClocksOfItsDevice) {
    Stage stage({.step = 0.1f});
    const double utc = Clock::Get().Utc(), boot = Clock::Get().SinceBoot();
    stage.Advance(Seconds(1));
    EXPECT_EQ(Clock::Get().Frame(), 10u);
    EXPECT_NEAR(Clock::Get().Utc(), utc + 1, 1e-3);

    std::string log;
    const Subscription pause = AppState::Get().onPause.Subscribe([&](bool away) { log += away ? "away " : "back "; });
    stage.Away(Seconds(3600));
    EXPECT_EQ(log, "away back ");
    EXPECT_NEAR(Clock::Get().Time(), 1, 1e-3) << "the game stands still meanwhile";
    EXPECT_NEAR(Clock::Get().SinceBoot(), boot + 3601, 1e-3);

    EXPECT_TRUE(stage.Until([&] { return Clock::Get().Time() > 2; }));
    EXPECT_FALSE(stage.Until([] { return false; }, Seconds(5)));
    EXPECT_NEAR(Clock::Get().Time(), 7, 0.2);
}

TEST(StageTest, ARestartKeepsTheDataFolder) {
    Stage stage;
    const auto save = [] { return Files::Get().Path(Root::Data, "save"); };
    Files::Get().Replace(save(), "gold");
    const double utc = stage.utc;
    stage.Restart(Seconds(60));
    EXPECT_EQ(Files::Get().Read(save()), "gold");
    EXPECT_EQ(Clock::Get().Frame(), 0u);
    EXPECT_EQ(Clock::Get().Utc(), utc + 60);

    AppState::Get().Restart();
    stage.Frames(2);
    EXPECT_EQ(Clock::Get().Frame(), 1u) << "the game may restart itself";
    AppState::Get().Quit();
    stage.Frames(2);
    EXPECT_EQ(stage.app, nullptr);
}

TEST(StageTest, APausedGameHasSavedItsSettings) {
    Stage stage;
    Preferences::Get().Set("runs", 3);
    bool saved = false;
    const Subscription back =
        AppState::Get().onPause.Subscribe([&](bool away) { saved |= !away && Preferences().GetInt("runs") == 3; });
    stage.Away(Seconds(1));
    EXPECT_TRUE(saved) << "a phone may end what it paused";
}

void BreakSomething() {
    Stage stage;
    Log(LogLevel::Error, "a broken window");
}

TEST(StageTest, AnUnexpectedErrorFailsTheTest) { EXPECT_NONFATAL_FAILURE(BreakSomething(), "a broken window"); }

TEST(StageTest, HearsTheErrorsOfOtherThreads) {
    Stage stage;
    std::thread([] { Log(LogLevel::Error, "a broken thread"); }).join();
    EXPECT_EQ(stage.TakeErrors().size(), 1u);
}

}  // namespace
}  // namespace engine
