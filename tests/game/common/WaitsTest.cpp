#include <gtest/gtest.h>

#include "engine/core/Clock.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/stage/Stage.h"
#include "game/common/P.h"
#include "game/common/RunAfter.h"
#include "game/common/Waits.h"
#include "game/data/Config.h"
#include "game/players/PlayerControllerAI.h"
#include "game/units/MapObject.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

engine::Task<> NoteEnd(engine::Task<> wait, const char* name, std::string* log) {
    co_await std::move(wait);
    *log += name;
}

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
    P::Get().SetPause(true, false);
    stage.Advance(engine::Seconds(5));
    EXPECT_EQ(log, "next real ");
    P::Get().SetPause(false, false);
    stage.Advance(engine::Seconds(0.9f));
    EXPECT_EQ(log, "next real ");
    stage.Advance(engine::Seconds(0.2f));
    EXPECT_EQ(log, "next real game ");

    P::Get().SetPause(true, true);
    EXPECT_EQ(engine::Clock::Get().scale, 1) << "only the map's objects stop";
}

TEST_F(WaitsTest, NothingRunsForWhoIsGone) {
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
    engine::Clock::Get().scale = 0;
    stage.Advance(engine::Seconds(5));
    EXPECT_EQ(log, "") << "nobody's time runs in a pause";
    engine::Clock::Get().scale = 0.5f;
    stage.Advance(engine::Seconds(2.1f));
    EXPECT_EQ(log, "while 2 late ") << "it counts real seconds, the other one those of the game";
    open = true;
    stage.Frames(2);
    EXPECT_EQ(log, "while 2 late until 2 met ");
}

class Cave : public MapObject {
public:
    std::string_view KindName() const override { return "Cave"; }
};

TEST(WaitWhenMoneyEnoughTest, EndsEarlyWhenThereIsSomethingBetterToDo) {
    Battlefield field;
    auto& opponent = *engine::NewObject("Opponent")->Add<PlayerControllerAI>();
    opponent.Member = field.Side(1).Member;
    MapObject& cave = *engine::NewObject("Cave")->Add<Cave>();
    opponent.AddToSpawnObjects(cave);
    const int price = static_cast<int>(P::Get().config->Data.GoldPerKill);
    std::string log;
    const auto wait = [&](const char* name, int price, bool isCheckCavePresent) {
        opponent.Start(NoteEnd(WaitWhenMoneyEnough(&opponent, price, isCheckCavePresent), name, &log));
    };

    wait("buy ", price, true);
    wait("build ", 1000 * price, true);
    wait("save ", 1000 * price, false);
    field.stage.Frames(2);
    EXPECT_EQ(log, "");
    opponent.AddGoldPerKill();
    field.stage.Frames();
    EXPECT_EQ(log, "buy ");
    opponent.DestroyMapObject(cave);
    field.stage.Frames();
    EXPECT_EQ(log, "buy build ") << "without a cave there is no gold to wait for";
    opponent.LastAttackedPosBuilding = {3, 4};
    field.stage.Frames();
    EXPECT_EQ(log, "buy build save ");
}

}  // namespace
}  // namespace game
