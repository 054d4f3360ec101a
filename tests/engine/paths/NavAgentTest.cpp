/*
 * Sends agents over a field, with a second surface for flyers above it, and checks where they are
 * after a number of frames. Agents get a path as soon as a destination is set, then move and make
 * way for each other as the app runs its frames; obstacles and zones change the surfaces they walk
 * on. Most tests count frames or compare distances. The last one plays a whole crowd twice and
 * wants equal results.
 */
#include <cmath>
#include <functional>
#include <gtest/gtest.h>
#include <vector>

#include "engine/base/Random.h"
#include "engine/core/App.h"
#include "engine/objects/Instantiate.h"
#include "engine/paths/NavAgent.h"
#include "engine/paths/NavObstacle.h"
#include "engine/paths/NavSurface.h"
#include "engine/paths/NavZone.h"
#include "engine/paths/Navigation.h"

namespace engine {
namespace {

constexpr float second = 1, step = 1 / 60.0f;

// The object is made inactive and switched on last, so that its place and all that the callback
// sets are there before the part is enabled for the first time.
template <class T>
T* Add(Vec3 place, std::function<void(T&)> set = {}) {
    Object* object = NewObject("Thing", nullptr, false);
    object->SetPosition(place);
    T* part = object->Add<T>();
    if (set)
        set(*part);
    object->SetActive(true);
    return part;
}

// A field of 100 x 100, and the sky above it.
class NavAgentTest : public testing::Test {
protected:
    NavAgentTest() {
        field = Add<NavSurface>({0, 0, 0});
        Add<NavSurface>({0, 0, -5}, [](NavSurface& sky) {
            sky.kind = "Flyer";
            sky.area = "Sky";
        });
    }

    // A carving obstacle cuts a hole into the surface, so paths lead around it; others merely push
    // walkers aside.
    NavObstacle* Build(Vec2 place, float radius) {
        return Add<NavObstacle>(place, [&](NavObstacle& tower) {
            tower.radius = radius;
            tower.carves = true;
        });
    }
    // Expects an agent that is already under way: with a velocity of zero it returns 0 at once.
    // The limit ends the loop for one that never comes to rest.
    int FramesUntilItStands(const NavAgent& agent, float frame = step) {
        int frames = 0;
        while (!(agent.Velocity() == Vec2{}) && frames < 10'000) {
            app.Frame(frame);
            ++frames;
        }
        return frames;
    }
    static Vec2 PlaceOf(const Component* part) { return part->Owner()->Position(); }

    App app{{.seed = 1}};
    NavSurface* field = nullptr;
};

TEST_F(NavAgentTest, ArrivesInTheExactFrame) {
    Build({50, 50}, 4);
    const struct {
        const char* what;
        Vec2 from, to;
        float speed, stop, frame;
    } cases[] = {
        {"straight", {10, 10}, {40, 10}, 3, 0, step},
        {"slow frames", {10, 10}, {40, 10}, 3, 0, 0.3f},
        {"around the tower", {40, 50.5f}, {60, 50}, 2.3f, 0, step},
        {"stops before its aim", {10, 10}, {40, 10}, 4, 2.5f, step},
        {"a long way at odd speed", {1, 1}, {99, 98}, 1.4f, 0, 1 / 50.0f},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        auto* agent = Add<NavAgent>(c.from);
        agent->speed = c.speed;
        agent->stoppingDistance = c.stop;
        app.Frame(c.frame);
        ASSERT_TRUE(agent->SetDestination(c.to));
        // The length of the planned path is used and not the straight distance, so the detour
        // around the tower is counted too.
        const float seconds = (agent->RemainingDistance() - c.stop) / c.speed;
        // Straight: 30 units at speed 3 take 10 seconds, or 600 frames. With frames of 0.3 seconds
        // that is 33.3, so the agent arrives in frame 34. The small subtraction keeps a rounding
        // error from turning an exact 600 into 601.
        EXPECT_EQ(FramesUntilItStands(*agent, c.frame), std::ceil(seconds / c.frame - 0.001f));
        EXPECT_LE(agent->RemainingDistance(), c.stop);
        EXPECT_NEAR(Distance(PlaceOf(agent), c.to), c.stop, 0.001f);
        // Arriving does not drop the path; it remains until it is reset or the agent loses its
        // surface.
        EXPECT_TRUE(agent->HasPath());
        DestroyNow(agent->Owner());
    }
}

TEST_F(NavAgentTest, NeighboursAndNewTargetsDoNotSlowAWalker) {
    std::vector<NavAgent*> army;
    // Five different spots for 20 agents, so four stand on each and must part while walking.
    for (int i = 0; i < 20; ++i)
        army.push_back(Add<NavAgent>(Vec2{20, 20 + static_cast<float>(i % 5) * 0.3f}));
    for (int i = 0; i < 10; ++i)
        // These obstacles don't carve: paths lead through them, and walkers are pushed aside when they get there.
        Add<NavObstacle>(Vec2{30, 15 + static_cast<float>(i)});
    for (NavAgent* agent : army)
        agent->SetDestination({50, 20, 0});
    // The way is 30 long, and at the default speed of 3 it takes these ten seconds exactly. Each
    // lost frame would leave 0.05, so the limit of 0.2 below allows for very few.
    const int frames = static_cast<int>(10 * second / step);
    for (int i = 1; i <= frames; ++i) {
        EXPECT_GT(Length(army[5]->Velocity()), 0) << i;
        // Every sixth frame the target jumps between 20 and 20.006. The new path must take over
        // without a frame of standing still.
        if (i % 6 == 0)
            army[5]->SetDestination({50, 20 + static_cast<float>(i % 12) * 0.001f, 0});
        app.Frame(step);
    }
    for (const NavAgent* agent : army)
        EXPECT_LT(agent->RemainingDistance(), 0.2f);
    EXPECT_LT(Distance(PlaceOf(army[0]), {50, 20}), 1.01f) << "at most its own width aside";
}

TEST_F(NavAgentTest, ACrowdThatStandsSpreadsUntilAllHaveRoom) {
    std::vector<NavAgent*> crowd;
    // Forty agents share seven spots that are 0.1 apart.
    for (int i = 0; i < 40; ++i)
        crowd.push_back(Add<NavAgent>(Vec2{50 + static_cast<float>(i % 7) * 0.1f, 50}));
    for (float time = 0; time < 10 * second; time += step)
        app.Frame(step);
    for (const NavAgent* one : crowd)
        for (const NavAgent* other : crowd)
            if (one != other)
                EXPECT_GT(Distance(PlaceOf(one), PlaceOf(other)), 1.9f * one->radius);
}

TEST_F(NavAgentTest, PlansAnewWhenTheGroundChanges) {
    auto* agent = Add<NavAgent>(Vec2{20, 50});
    agent->SetDestination({80, 50, 0});
    // Start and end only: the way is clear, and the path is there before any frame has run.
    EXPECT_EQ(agent->Way().corners.size(), 2u);
    NavObstacle* tower = Build({50, 50}, 5);
    app.Frame(step);
    // The straight way is 60, and the agent has walked for just one frame, so a greater length can
    // only be a detour.
    EXPECT_GT(agent->RemainingDistance(), 60.5f) << "around what was built in its way";
    Destroy(tower->Owner());
    // A removal gets two frames to show in the path, where the new tower got one.
    app.Frame(step);
    app.Frame(step);
    EXPECT_LT(agent->RemainingDistance(), 60);

    // When a tower is built over the agent, it walks out. When towers enclose it, it goes as far as possible, and
    // continues when one of them falls.
    tower = Build(PlaceOf(agent), 3);
    std::vector<NavObstacle*> ring;
    // Neighbours in the ring are about 3.1 apart and each has a radius of 2, so the holes overlap
    // and leave no gap.
    for (int i = 0; i < 16; ++i)
        ring.push_back(Build(PlaceOf(agent) + Turned({8, 0}, static_cast<float>(i) * 22.5f), 2));
    app.Frame(step);
    EXPECT_EQ(agent->Way().end, Path::End::Partial);
    FramesUntilItStands(*agent);
    // The inner side of the ring is 8 - 2 = 6 from the middle, and the agent stops about half a
    // unit before it.
    EXPECT_NEAR(Distance(PlaceOf(agent), PlaceOf(tower)), 5.5f, 1);
    // Tower 8 stands at 8 * 22.5 = 180 degrees, on the side away from the destination, so the
    // agent must first turn back.
    Destroy(ring[8]->Owner());
    app.Frame(step);
    app.Frame(step);
    EXPECT_EQ(agent->Way().end, Path::End::Complete);
    FramesUntilItStands(*agent);
    EXPECT_EQ(PlaceOf(agent), Vec2(80, 50));
}

TEST_F(NavAgentTest, SurvivesTheEndOfItsSurface) {
    Build({50, 50}, 5);
    std::vector<NavAgent*> many;
    for (int i = 0; i < 40; ++i) {
        many.push_back(Add<NavAgent>(Vec2{20, 50}));
        many.back()->SetDestination({80, 50, 0});
    }
    // Changing the ground makes the paths of all 40 agents outdated at once.
    Build({10, 10}, 2);
    app.Frame(step);  // some agents find a new path in this frame, the others soon after
    DestroyNow(field->Owner());
    app.Frame(step);
    for (const NavAgent* agent : many)
        EXPECT_FALSE(agent->IsOnSurface() || agent->HasPath());
}

TEST_F(NavAgentTest, HasNoPathWhenDisabledOrOffTheSurface) {
    // What an agent must answer while it has no surface: each query gives an empty result, and
    // requests are refused or do nothing.
    const auto answersNothing = [](NavAgent& agent) {
        EXPECT_FALSE(agent.SetDestination({30, 10, 0}));
        agent.ResetPath();
        EXPECT_FALSE(agent.IsOnSurface());
        EXPECT_FALSE(agent.HasPath());
        EXPECT_FALSE(agent.IsPathPending());
        EXPECT_EQ(agent.RemainingDistance(), 0);
        EXPECT_EQ(agent.Velocity(), Vec2());
        EXPECT_EQ(agent.Way().end, Path::End::None);
        EXPECT_TRUE(agent.Way().corners.empty());
    };
    auto* agent = Add<NavAgent>(Vec2{10, 10});
    EXPECT_TRUE(agent->SetDestination({20, 10, 0}));
    agent->SetEnabled(false);
    answersNothing(*agent);
    app.Frame(step);
    EXPECT_EQ(PlaceOf(agent), Vec2(10, 10));

    // Moved while disabled, the agent must start from the new place and must not take up its old
    // path.
    agent->Owner()->SetPosition({50, 10, 0});
    agent->SetEnabled(true);
    EXPECT_TRUE(agent->IsOnSurface());
    EXPECT_FALSE(agent->HasPath());
    EXPECT_TRUE(agent->SetDestination({53, 10, 0}));
    // 3 units at speed 3 are one second, or 60 frames.
    EXPECT_EQ(FramesUntilItStands(*agent), 60) << "from where its object was put";

    agent->Owner()->SetPosition({-20, 10, 0});
    // Checked before a frame has run as well as after it: the agent notices at once that its
    // object was moved off the field.
    answersNothing(*agent);
    app.Frame(step);
    answersNothing(*agent);
    agent->Warp({10, 10, 0});
    EXPECT_TRUE(agent->IsOnSurface());
}

TEST_F(NavAgentTest, WalkersAndFlyersKeepToTheirOwnSurface) {
    Build({50, 50}, 5);
    // The outline is relative to the zone's place, so the rock covers 60 to 65 and 45 to 55, right
    // across the straight way.
    Add<NavZone>({60, 50, 0}, [](NavZone& rock) { rock.outline = {{0, -5}, {5, -5}, {5, 5}, {0, 5}}; });
    Navigation& navigation = Navigation::Get();
    // A walker is a kind of surface and a mask with one bit for each area it may enter; here that
    // is just the sky.
    const Walker flyer{navigation.Kind("Flyer"), 1u << navigation.Area("Sky")};
    EXPECT_EQ(navigation.Kind("Swimmer"), -1);

    auto* bird = Add<NavAgent>(Vec2{40, 50}, [&](NavAgent& agent) { agent.walker = flyer; });
    auto* man = Add<NavAgent>(Vec2{40, 50});
    for (NavAgent* agent : {bird, man})
        EXPECT_TRUE(agent->SetDestination({70, 50, 0}));
    EXPECT_EQ(FramesUntilItStands(*bird), 600) << "straight over tower and rock";
    // The bird was created at depth 0 like the man, but it ends at the depth of its own surface.
    EXPECT_EQ(bird->Owner()->Position(), Vec3(70, 50, -5));
    EXPECT_GT(FramesUntilItStands(*man), 10);
    EXPECT_EQ(man->Owner()->Position(), Vec3(70, 50, 0));

    EXPECT_EQ(navigation.Find({40, 50, -5}, {70, 50, -5}, flyer).Length(), 30);
    // -1 is what Kind gives for an unknown name, and a search with it finds nothing.
    EXPECT_EQ(navigation.Find({40, 50, 0}, {70, 50, 0}, {-1}).end, Path::End::None);
    EXPECT_FALSE(navigation.Nearest({50, 50, 0})) << "under a tower";
    // At -2 the point is 2 from the field and 3 from the sky, too far from both; at -4.5 the sky
    // is near enough.
    EXPECT_FALSE(navigation.Nearest({20, 20, -2}));
    EXPECT_EQ(navigation.Nearest({20, 20, -4.5f}), Vec3(20, 20, -5));
}

// Plays 600 frames in an app of its own. The seed determines starting places, targets, towers and
// even the lengths of the frames; each frame one agent gets a new target, and every 40th frame
// brings a tower.
std::vector<Vec3> PlayCrowd() {
    App app{{.seed = 5}};
    Random& random = Random::Get();
    const auto anywhere = [&] { return Vec2{random.Range(1.0f, 59.0f), random.Range(1.0f, 59.0f)}; };
    Add<NavSurface>({}, [](NavSurface& field) { field.size = {60, 60}; });
    std::vector<Object*> all;
    for (int i = 0; i < 60; ++i)
        all.push_back(Add<NavAgent>(anywhere())->Owner());
    for (int frame = 0; frame < 600; ++frame) {
        if (frame % 40 == 0)
            Add<NavObstacle>(anywhere(), [](NavObstacle& tower) { tower.carves = true; });
        all[frame % 60]->Get<NavAgent>()->SetDestination(anywhere());
        app.Frame(random.Range(0.01f, 0.05f));
    }
    std::vector<Vec3> places;
    for (const Object* object : all)
        places.push_back(object->Position());
    return places;
}

// The places are compared without tolerance, so a result that depends on memory addresses, on time
// or on what the first run left behind would show.
TEST(NavigationTest, EqualRunsGiveEqualPlaces) { EXPECT_EQ(PlayCrowd(), PlayCrowd()); }

}  // namespace
}  // namespace engine
