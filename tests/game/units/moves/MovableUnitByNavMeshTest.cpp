/*
 * Checks how a unit walks on the navigation mesh, from a single order up to an army of sixty.
 * Tests place walkers, hand them a MoveOrder and advance the clock; as the usual speed is 2,
 * distances translate directly into the seconds a move should take. Orders made by To() raise the
 * shared counter ends whenever their afterEndMove runs, which shows whether an end was reported
 * once, twice or not at all.
 */
#include <algorithm>
#include <gtest/gtest.h>
#include <vector>

#include "engine/objects/Instantiate.h"
#include "engine/paths/NavAgent.h"
#include "engine/paths/NavObstacle.h"
#include "game/common/P.h"
#include "game/units/moves/MovableUnitByNavMesh.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

class MovableUnitByNavMeshTest : public testing::Test {
protected:
    // The agent is added with its speed before the walker, and the map is set by hand. The frame
    // at the end lets the new walker get ready, but it moves the whole stage, so walkers placed
    // earlier live through it too.
    MovableUnitByNavMesh& Put(engine::Vec2 place, float speed = 2) {
        engine::Object* object = engine::NewObject("Walker");
        object->SetPosition(place);
        object->Add<engine::NavAgent>()->speed = speed;
        auto& walker = *object->Add<MovableUnitByNavMesh>();
        walker.Map = &field.Map();
        field.stage.Frames();
        return walker;
    }
    MoveOrder To(const MoveTarget& target, float minDistance = 0) {
        return {.target = target, .minDistance = minDistance, .afterEndMove = [this] { ++ends; }};
    }
    void Advance(float seconds) { field.stage.Advance(engine::Seconds(seconds)); }

    Battlefield field;
    int ends = 0;
};

TEST_F(MovableUnitByNavMeshTest, WalksAndReportsOnceThatItHasArrived) {
    MovableUnitByNavMesh& walker = Put({10, 10});
    walker.MoveToTarget(To(engine::Vec3(14, 10)));
    // The way of 4 takes 2 seconds at speed 2: after 1.9 the walker is still going, after 2.2 it
    // has arrived.
    Advance(1.9f);
    EXPECT_TRUE(walker.IsMoving());
    EXPECT_EQ(ends, 0);
    Advance(0.3f);
    EXPECT_FALSE(walker.IsMoving());
    EXPECT_EQ(walker.Position(), engine::Vec3(14, 10));
    Advance(3);
    EXPECT_EQ(ends, 1);
}

TEST_F(MovableUnitByNavMeshTest, EndsItsMoveOnceWhateverHappens) {
    // The walker starts at 10 and may stop 1 short of its target. Without following, it walks to
    // 14, which is 1 short of the target's first place at 15; following, it ends at 16, 1 short of
    // 17. The slowed one runs out of time near 12.5, and still the end is reported once.
    const struct {
        const char* when;
        std::function<void(MovableUnitByNavMesh&, MovableUnitByNavMesh& target)> happens;
        float after;  // seconds until the test looks at the walker
        float x;      // where the walker is then, while its target goes from 15 to 17
        bool follows = false;
    } cases[] = {
        {"nothing: its time is over before it has caught up", [](auto&, auto&) {}, 2.6f, 14},
        {"it follows", [](auto&, auto&) {}, 3.6f, 16, true},
        {"its target ends", [](auto&, auto& target) { engine::DestroyNow(&target); }, 0.1f, 10},
        {"it is stopped", [](auto& walker, auto&) { walker.StopMove(true); }, 0.1f, 10},
        {"it is slowed down", [](auto& walker, auto&) { walker.Speed = 1; }, 2.6f, 12.5f},
    };
    for (const auto& c : cases) {
        ends = 0;
        MovableUnitByNavMesh& walker = Put({10, 10});
        MovableUnitByNavMesh& target = Put({15, 10}, 4);
        MoveOrder order = To(&target, 1);
        // Both flags go together here, and they are all that separates the first two rows.
        order.AlwaysUpdatePosition = order.IsNotUseReamingTime = c.follows;
        walker.MoveToTarget(std::move(order));
        field.stage.Frames();
        target.MoveToTarget({.target = engine::Vec3(17, 10)});
        c.happens(walker, target);
        Advance(c.after);
        EXPECT_EQ(ends, 1) << c.when;
        EXPECT_NEAR(walker.Position().x, c.x, 0.1f) << c.when;
        engine::DestroyNow(walker.Owner());
    }
}

TEST_F(MovableUnitByNavMeshTest, AMoveToANearPlaceEndsAtOnce) {
    MovableUnitByNavMesh& walker = Put({10, 10});
    // The place is 2 away and a distance of 2 is allowed, so there is nothing to walk, yet the end
    // must be reported.
    walker.MoveToTarget(To(engine::Vec3(12, 10), 2));
    field.stage.Frames(2);
    EXPECT_EQ(ends, 1);
    walker.MoveToTarget(To(walker.Position()));
    field.stage.Frames(2);
    EXPECT_EQ(ends, 2) << "also one of no length at all";
    EXPECT_EQ(walker.Position(), engine::Vec3(10, 10));
}

TEST_F(MovableUnitByNavMeshTest, TheEndOfAMoveCanStartTheNext) {
    MovableUnitByNavMesh& walker = Put({10, 10});
    // Starts the second move from within the report of the first. Together the ways of 1 and 2
    // take 1.5 seconds, and ends counts the second alone, as only that order comes from To().
    walker.MoveToTarget(
        {.target = engine::Vec3(11, 10), .afterEndMove = [&] { walker.MoveToTarget(To(engine::Vec3(11, 12))); }});
    Advance(2);
    EXPECT_EQ(walker.Position(), engine::Vec3(11, 12));
    EXPECT_EQ(ends, 1);
}

TEST_F(MovableUnitByNavMeshTest, AReplacedOrderIsReported) {
    MovableUnitByNavMesh& walker = Put({10, 10});
    std::string told;
    // Returns what was told while the new order took over and clears it, so each result belongs to
    // the order sent one call earlier. No frame runs in between.
    const auto send = [&](MoveOrder order) {
        order.target = engine::Vec3(20, 10);
        walker.MoveToTarget(std::move(order));
        return std::exchange(told, {});
    };
    const auto tell = [&told](const char* what) { return [&told, what] { told += what; }; };
    EXPECT_EQ(send({.afterEndMove = tell("ended"), .RunNextMove = tell("replaced")}), "");
    // The first order had RunNextMove, so it tells of its replacement. This one has
    // IsInvokeLastAction, so its afterEndMove runs when the next order replaces it; the third has
    // neither and goes silently.
    EXPECT_EQ(send({.afterEndMove = tell("ended"), .IsInvokeLastAction = true}), "replaced");
    EXPECT_EQ(send({.afterEndMove = tell("ended")}), "ended");
    EXPECT_EQ(send({}), "");
}

TEST_F(MovableUnitByNavMeshTest, AMoveReturnsWhetherItHasArrived) {
    const struct {
        const char* when;
        engine::Vec3 place;
        std::function<void(MovableUnitByNavMesh&)> happens;
        const char* told;
    } cases[] = {
        {"nothing", {14, 10}, [](auto&) {}, "there"},
        {"it stands there already", {10, 10}, [](auto&) {}, "there"},
        {"no way leads there", {500, 10}, [](auto&) {}, "not there"},
        {"it is stopped", {14, 10}, [](auto& walker) { walker.StopMove(true); }, "not there"},
        {"it is sent elsewhere",
         {14, 10},
         [](auto& walker) { walker.MoveToTarget({.target = engine::Vec3(11, 10)}); },
         "not there"},
    };
    for (const auto& c : cases) {
        MovableUnitByNavMesh& walker = Put({10, 10});
        std::string told;
        // The captures of a coroutine lambda live in the lambda and not in the coroutine, so it
        // needs a name and has to outlast the walk. The place is a parameter by value and is kept
        // by the coroutine itself.
        const auto walk = [&walker, &told](engine::Vec3 place) -> engine::Task<> {
            told = co_await walker.WalkTo({.target = place}) ? "there" : "not there";
        };
        walker.Start(walk(c.place));
        // Lets the walk begin first, so that stopping or redirecting meets a move under way.
        field.stage.Frames(3);
        c.happens(walker);
        Advance(3);
        EXPECT_EQ(told, c.told) << c.when;
        engine::DestroyNow(walker.Owner());
    }
}

TEST_F(MovableUnitByNavMeshTest, AMoveStoppedBeforeItsStartDoesNotBegin) {
    MovableUnitByNavMesh& walker = Put({10, 10});
    walker.MoveToTarget(To(engine::Vec3(14, 10)));
    // Stopping in the same frame as the order must prevent the walk but still report its end.
    walker.StopMove(true);
    Advance(1);
    EXPECT_EQ(walker.Position(), engine::Vec3(10, 10));
    EXPECT_EQ(ends, 1);
}

TEST_F(MovableUnitByNavMeshTest, StaysWhereItIsWhenNoWayLeadsThere) {
    MovableUnitByNavMesh& walker = Put({10, 10});
    // The walker is already under way when the impossible order arrives, so the test also shows
    // that it does not carry on to the earlier goal.
    walker.MoveToTarget({.target = engine::Vec3(20, 10)});
    Advance(0.5f);
    std::string told;
    MoveOrder order = To(engine::Vec3(500, 10));
    order.isCanMove = [&](bool isCan) { told += isCan ? "yes" : "no"; };
    walker.MoveToTarget(std::move(order));
    field.stage.Frames(2);
    const engine::Vec3 place = walker.Position();
    Advance(1);
    EXPECT_EQ(told, "no");
    EXPECT_EQ(ends, 0);
    EXPECT_EQ(walker.Position(), place);
}

TEST_F(MovableUnitByNavMeshTest, AnArmySetsOutWithinAMomentButNotInOneFrame) {
    engine::Object* tower = engine::NewObject("Tower", nullptr, false);
    // Stands on the straight line from (10, 10) to (30, 10), so no walker can take the direct way.
    tower->SetPosition({20, 10});
    auto* obstacle = tower->Add<engine::NavObstacle>();
    obstacle->radius = 3;
    obstacle->carves = true;
    tower->SetActive(true);
    std::vector<MovableUnitByNavMesh*> army;
    for (int i = 0; i < 60; ++i)
        army.push_back(&Put({10, 10}));
    // All sixty orders fall into one frame. After two frames some walkers must be moving but not
    // all, and 0.1 seconds later everyone, so the searches are spread over several frames.
    for (MovableUnitByNavMesh* walker : army)
        walker->MoveToTarget({.target = engine::Vec3(30, 10)});
    const auto moving = [&] { return std::ranges::count_if(army, &MovableUnitByNavMesh::IsMoving); };
    field.stage.Frames(2);
    EXPECT_GT(moving(), 0);
    EXPECT_LT(moving(), 60) << "each needs a search, as the tower stands in their way";
    Advance(0.1f);
    EXPECT_EQ(moving(), 60);
}

TEST_F(MovableUnitByNavMeshTest, APauseDoesNotShortenAMove) {
    MovableUnitByNavMesh& walker = Put({10, 10});
    walker.MoveToTarget(To(engine::Vec3(14, 10)));
    Advance(1);
    // Stands for whoever asked for the pause; the same object has to be given again to lift it.
    const engine::Referable pause;
    P::Get().SetPause(pause, true, true);
    const engine::Vec3 place = walker.Position();
    // The pause is longer than the 2 seconds of the whole move. If the move's time ran on
    // meanwhile, it would end halfway; instead 1 second before and 1.2 after are enough to arrive.
    Advance(5);
    EXPECT_EQ(walker.Position(), place);
    P::Get().SetPause(pause, false, true);
    Advance(1.2f);
    EXPECT_EQ(walker.Position(), engine::Vec3(14, 10));
}

}  // namespace
}  // namespace game
