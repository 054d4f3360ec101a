/*
 * Connects listeners that throw to the pause and quit signals, and checks that the preferences are
 * still saved, the exit code is kept and both exceptions are counted as reports.
 */
#include <gtest/gtest.h>
#include <stdexcept>

#include "engine/data/Preferences.h"
#include "engine/data/Reports.h"
#include "engine/run/AppState.h"
#include "tests/folder/TestRun.h"

namespace engine {
namespace {

TEST(AppStateTest, AnExceptionPreventsNeitherPauseNorQuit) {
    const TestRun run;
    AppState& state = AppState::Get();
    state.onPause.Connect(nullptr, [](bool) { throw std::runtime_error("no"); });
    state.onQuit.Connect(nullptr, [] { throw std::runtime_error("never"); });

    Preferences::Get().Set("runs", 3);
    state.SetPaused(true);
    // A new Preferences object, so the 3 must come from what the pause has stored.
    EXPECT_EQ(Preferences().GetInt("runs"), 3);

    state.Quit(5);
    const auto ending = state.TakeEnding();
    ASSERT_TRUE(ending);
    EXPECT_EQ(ending->code, 5);
    EXPECT_EQ(Reports::Get().count, 2);
}

}  // namespace
}  // namespace engine
