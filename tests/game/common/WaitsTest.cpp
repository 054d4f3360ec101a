#include <gtest/gtest.h>

#include "engine/core/Clock.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "game/common/P.h"
#include "game/common/RunAfter.h"
#include "game/common/Waits.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

class Clerk : public engine::Component {};

class WaitsTest : public testing::Test {
protected:
    WaitsTest() : clerk(engine::NewObject("Clerk")->Add<Clerk>()) {}

    std::function<void()> Note(const char* what) {
        return [this, what] { log += what; };
    }
    engine::Task<> NoteEnd(engine::Task<bool> wait, const char* name) {
        const bool isTimeEnd = co_await std::move(wait);
        log.append(name).append(isTimeEnd ? " late " : " met ");
    }

    engine::Stage stage;
    engine::Ref<Clerk> clerk;
    std::string log;
};

TEST_F(WaitsTest, GameTimeStandsStillInAPauseAndRealTimeDoesNot) {
    RunAfter(clerk, 1, Note("game "));
    RunAfterUnscaled(clerk, 1, Note("real "));
    RunNextFrame(clerk, Note("next "));
    const engine::Referable pause;
    P::Get().SetPause(pause, true, false);
    stage.Advance(engine::Seconds(5));
    EXPECT_EQ(log, "next real ");
    P::Get().SetPause(pause, false, false);
    stage.Advance(engine::Seconds(0.9f));
    EXPECT_EQ(log, "next real ");
    stage.Advance(engine::Seconds(0.2f));
    EXPECT_EQ(log, "next real game ");

    P::Get().SetPause(pause, true, true);
    EXPECT_FALSE(engine::Clock::Get().StandsStill()) << "only the map's objects stop";
}

TEST_F(WaitsTest, NothingRunsForAnEndedObject) {
    EXPECT_TRUE(RunAfter(clerk, 1, Note("dead ")).Running());
    engine::DestroyNow(clerk->Owner());
    EXPECT_FALSE(RunAfter(clerk, 0, Note("dead ")).Running());
    stage.Advance(engine::Seconds(2));
    EXPECT_EQ(log, "");
}

TEST_F(WaitsTest, WaitsEndByTheirConditionOrByTime) {
    bool open = false;
    const auto isOpen = [&] { return open; };
    const auto isClosed = [&] { return !open; };
    clerk->Start(NoteEnd(WaitUntilOrTimeLeft([] { return true; }, 1), "until true"));
    clerk->Start(NoteEnd(WaitUntilOrTimeLeft([] { return true; }, 0), "until zero"));
    EXPECT_EQ(log, "until true met until zero late ");
    log.clear();

    clerk->Start(NoteEnd(WaitUntilOrTimeLeft(isOpen, 2), "until 2"));
    clerk->Start(NoteEnd(WaitWhileOrTimeLeft(isClosed, 2), "while 2"));
    const engine::Referable pause;
    engine::Clock::Get().Hold(pause);
    stage.Advance(engine::Seconds(5));
    EXPECT_EQ(log, "") << "nobody's time runs in a pause";
    engine::Clock::Get().LetGo(pause);
    engine::Clock::Get().speed = 0.5f;
    stage.Advance(engine::Seconds(2.1f));
    EXPECT_EQ(log, "while 2 late ") << "it counts real seconds, the other one those of the game";
    open = true;
    stage.Frames(2);
    EXPECT_EQ(log, "while 2 late until 2 met ");
}

}  // namespace
}  // namespace game
