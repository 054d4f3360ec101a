/*
 * Steps a crowd whose bodies have a place on their path and an offset to the side. The tests move
 * the path places themselves, and StepAside changes just the offsets, so what is seen is the sum
 * of both. They check that bodies keep apart, come to rest and stay on the ground.
 */
#include <algorithm>
#include <gtest/gtest.h>

#include "engine/paths/Crowd.h"
#include "engine/paths/Ground.h"

namespace engine {
namespace {

constexpr float step = 1 / 60.0f;

struct CrowdTest : testing::Test {
    // Where the body appears: its place on the path plus what it was pushed aside.
    Vec2 Seen(int body) const { return crowd.bodies[body].at + crowd.bodies[body].aside; }

    Ground ground{{{0, 0}, {40, 40}}, 0, 0.5f, 0};
    Crowd crowd;
};

TEST_F(CrowdTest, WalkersPassWhatStandsInTheirWay) {
    // At offset 0 the walker heads for the exact middle of the other, so neither side is the
    // shorter one to pass on.
    for (const float offset : {0.0f, 0.1f, -0.4f, 0.8f}) {
        const Vec2 post{20, 20 + offset};
        // With yielding at 0 the second body holds its post, and the walker alone must give way.
        crowd.bodies = {{.ground = &ground, .at = {15, 20}, .heading = {1, 0}},
                        {.ground = &ground, .at = post, .yielding = 0}};
        float nearest = 5;
        float farthest = 0;
        // The walker advances 0.05 along its path in each step, however far it is pushed aside, so
        // 15 units take about 300 steps.
        for (; crowd.bodies[0].at.x < 30; crowd.bodies[0].at.x += 3 * step) {
            crowd.StepAside(step);
            nearest = std::min(nearest, Distance(Seen(0), post));
            farthest = std::max(farthest, Length(crowd.bodies[0].aside));
        }
        EXPECT_GT(nearest, 0.7f) << offset;
        EXPECT_LE(farthest, 1.0f) << "by their own width at most";
        EXPECT_LT(Length(crowd.bodies[0].aside), 0.01f) << "and back on their way";
        EXPECT_EQ(Seen(1), post);
    }
}

TEST_F(CrowdTest, WalkersOnOneSpotSpreadAndStandStill) {
    // Bodies on exactly one spot have no direction between them along which they could part.
    crowd.bodies.assign(6, {.ground = &ground, .at = {20, 0.6f}});  // close to the edge of the ground
    // A body without ground shares the spot but takes no part: its offset must stay zero.
    crowd.bodies.push_back({.ground = nullptr, .at = {20, 0.6f}});
    for (int i = 0; i < 600; ++i)
        crowd.StepAside(step);
    // One more step after ten seconds shows whether they are at rest or still trembling.
    const std::vector<Crowd::Body> before = crowd.bodies;
    crowd.StepAside(step);
    for (int i = 0; i < 6; ++i) {
        EXPECT_LT(Distance(crowd.bodies[i].aside, before[i].aside), 0.001f);
        EXPECT_TRUE(ground.IsFree(Seen(i)));
        for (int other = 0; other < i; ++other)
            EXPECT_GT(Distance(Seen(i), Seen(other)), 0.5f);
    }
    EXPECT_EQ(crowd.bodies[6].aside, Vec2());
}

TEST_F(CrowdTest, WalkersOnOneSpotSpreadEvenInAWall) {
    ground.Carve({20, 20}, 2);
    const Vec2 wall{22.3f, 20};  // a path may end at this place, although an obstacle covers its cell
    // The place is 0.3 outside the hole of radius 2 and still not free; without that the test
    // would show nothing.
    ASSERT_FALSE(ground.IsFree(wall));
    crowd.bodies.assign(4, {.ground = &ground, .at = wall});
    for (int i = 0; i < 600; ++i)
        crowd.StepAside(step);
    for (int i = 0; i < 4; ++i) {
        EXPECT_GT(Distance(Seen(i), {20, 20}), 1.9f) << "no unit is pushed into the hole";
        for (int other = 0; other < i; ++other)
            EXPECT_GT(Distance(Seen(i), Seen(other)), 0.5f);
    }
}

}  // namespace
}  // namespace engine
