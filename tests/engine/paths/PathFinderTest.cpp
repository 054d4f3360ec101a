/*
 * Searches paths on one prepared ground and compares their end, last corner and length with values
 * worked out by hand. The finder is tied to the ground once, and the ground is painted, carved and
 * filled afterwards, so each search must reflect its present state. A path ends complete, partial
 * at the nearest place it could reach, or with none at all.
 */
#include <cmath>
#include <gtest/gtest.h>

#include "engine/paths/PathFinder.h"

namespace engine {
namespace {

// Masks with one bit for each area: ground that isn't painted is area 0 and has bit 1, and area 1
// has bit 2.
constexpr std::uint32_t meadow = 1, swamp = 2;

// A meadow with a swamp along its lower edge, a rock that can't be crossed, a castle, and a yard that is enclosed by
// towers.
class PathFinderTest : public testing::Test {
protected:
    PathFinderTest() {
        ground.Paint({{0, 0}, {100, 0}, {100, 10}, {0, 10}}, 1);
        ground.Bar({{60, 20}, {70, 20}, {70, 40}, {60, 40}});
        ground.Carve(castle, 4);
        // The 16 holes overlap, being about 3.1 apart with a radius of 2, so the yard has no
        // entrance.
        for (int i = 0; i < 16; ++i)
            ground.Carve(yard + Turned({8, 0}, static_cast<float>(i) * 22.5f), 2);
    }

    Path Find(Vec2 from, Vec2 to, std::uint32_t areas = ~0u) {
        Path path;
        finder.Find(from, to, areas, path);
        return path;
    }

    const Vec2 castle{30, 30}, yard{80, 70};
    // The ground must be declared before the finder that is built on it. Its second value is the
    // depth that path corners get.
    Ground ground{{{0, 0}, {100, 100}}, -2, 0.5f, 0};
    PathFinder finder{ground};
};

TEST_F(PathFinderTest, FindsTheWayOrTheNearestPlace) {
    using enum Path::End;
    // How much results may differ where a path follows the mesh's edges, which aren't exact.
    constexpr float around = 0.6f;
    // Paths keep 0.5 from what can't be crossed. Around the rock that means 4.5 across and 10.5 up
    // to its corner, 11 along its side and the same way down again. The closed yard is reached up
    // to 70 - 8 - 2 - 0.5 = 59.5. A carved place such as the castle can still be a start or an
    // aim. The mask decides about the swamp: without its bit the path ends at the swamp's edge.
    const struct {
        const char* what;
        Vec2 from, to;
        std::uint32_t areas;
        Path::End end;
        Vec2 last;
        float length;
        float tolerance = 0.001f;
    } cases[] = {
        {"a clear line", {10, 20}, {50, 20}, ~0u, Complete, {50, 20}, 40},
        {"around the rock", {55, 30}, {75, 30}, ~0u, Complete, {75, 30}, 2 * std::hypot(4.5f, 10.5f) + 11, around},
        {"to the castle's middle", {10, 30}, castle, ~0u, Complete, castle, 20},
        {"out of the castle", castle, {30, 60}, ~0u, Complete, {30, 60}, 30},
        {"within the castle", {29, 30}, {31, 30}, ~0u, Complete, {31, 30}, 2},
        {"just over the edge", {10, 50}, {-0.4f, 50}, ~0u, Complete, {0.4f, 50}, 9.6f},
        {"far over the edge", {10, 50}, {-6, 50}, ~0u, Partial, {0.4f, 50}, 9.6f},
        {"to another world", {10, 50}, {-11, 50}, ~0u, None, {}, 0},
        {"into the closed yard", {80, 40}, {80, 67}, ~0u, Partial, {80, 59.5f}, 19.5f, around},
        {"through the swamp", {10, 20}, {10, 5}, ~0u, Complete, {10, 5}, 15},
        {"not into the swamp", {10, 20}, {10, 5}, meadow, Partial, {10, 10}, 10, around},
        {"over to the meadow only", {10, 5}, {50, 5}, swamp, Complete, {50, 5}, 40},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        const Path path = Find(c.from, c.to, c.areas);
        EXPECT_EQ(path.end, c.end);
        EXPECT_NEAR(path.Length(), c.length, c.tolerance);
        if (c.end == None) {
            // Without a path there is no first or last corner to compare.
            EXPECT_TRUE(path.corners.empty());
            continue;
        }
        ASSERT_GE(path.corners.size(), 2u);
        EXPECT_EQ(path.corners.front(), Vec3(c.from, -2)) << "at the ground's depth";
        EXPECT_LE(Distance(path.corners.back(), c.last), c.tolerance);
    }
}

TEST_F(PathFinderTest, PathsGoAroundAHoleUntilItIsFilled) {
    const Vec2 west{10, 60};
    const Vec2 east{50, 60};
    ground.Carve({90, 90}, 1);
    // Carve returns the number by which Fill later closes this one hole, while the other holes
    // stay.
    const int tower = ground.Carve({30, 60}, 3);
    const Path closed = Find(west, east);
    EXPECT_EQ(closed.end, Path::End::Complete);
    // The straight way is 40; the shortest one around a circle of radius 3 is about 40.45.
    EXPECT_GT(closed.Length(), 40.3f);
    for (std::size_t i = 1; i < closed.corners.size(); ++i)
        for (float share = 0; share < 1; share += 0.01f)
            EXPECT_GT(Distance(Mix(closed.corners[i - 1], closed.corners[i], share), Vec2(30, 60)), 3);

    ground.Fill(tower);
    EXPECT_FLOAT_EQ(Find(west, east).Length(), 40);
}

}  // namespace
}  // namespace engine
