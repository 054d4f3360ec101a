#include <cstdint>
#include <gtest/gtest.h>
#include <limits>
#include <memory>

#include "engine/core/Clock.h"
#include "framework/core/Timer.h"
#include "tests/stage/Stage.h"

namespace framework {
namespace {

TEST(TimerTest, EndsOnceDespitePausesAndAbsence) {
    engine::Stage stage;
    int ends = 0;
    Timer timer(10, [&] { ++ends; });
    const engine::Referable pause;
    engine::Clock::Get().Hold(pause);
    stage.Advance(engine::Seconds(4));
    EXPECT_EQ(timer.TimerValue(), 6) << "it does not stand still with the game";
    EXPECT_EQ(timer.CountdownValue(), 4);
    EXPECT_DOUBLE_EQ(timer.NormalizedProgress(), 0.6);
    stage.Away(engine::Seconds(5));
    EXPECT_EQ(timer.TimerValue(), 1);
    EXPECT_EQ(ends, 0);
    stage.Advance(engine::Seconds(1.1f));
    EXPECT_EQ(ends, 1);
    EXPECT_TRUE(timer.Stopped());
    timer.AddTime(-5);
    EXPECT_FALSE(timer.Tick());
    stage.Advance(engine::Seconds(5));
    EXPECT_EQ(ends, 1);
}

TEST(TimerTest, ItsEndCanBeMoved) {
    engine::Stage stage;
    int ends = 0;
    const auto count = [&] { ++ends; };
    Timer hurried(100, count), delayed(2, count), dropped(2, count), late(-20, -10, count);
    EXPECT_EQ(ends, 0) << "nothing is told inside the call";
    stage.Frames();
    hurried.Complete();
    delayed.AddTime(3);
    dropped.Dispose();
    stage.Frames();
    EXPECT_EQ(ends, 1);
    stage.Advance(engine::Seconds(1.1f));
    EXPECT_EQ(ends, 2) << "an end in the past comes with the first second";
    stage.Advance(engine::Seconds(3.9f));
    EXPECT_EQ(ends, 3);
}

TEST(TimerTest, CanRunForever) {
    engine::Stage stage;
    const Timer timer(0, static_cast<double>(std::numeric_limits<std::int64_t>::max()), nullptr);
    stage.Advance(engine::Seconds(2));
    EXPECT_GT(timer.TimerValue(), 0);
    EXPECT_FALSE(timer.Stopped());
}

TEST(TimerTest, MayBeDestroyedByItsOwnCallback) {
    engine::Stage stage;
    std::unique_ptr<Timer> timer;
    timer = std::make_unique<Timer>(1, [&] { timer.reset(); });
    stage.Advance(engine::Seconds(2));
    EXPECT_FALSE(timer);
}

}  // namespace
}  // namespace framework
