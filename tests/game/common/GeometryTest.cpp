/*
 * Checks helpers for angles, random places and the children of an object. The angles are plain
 * arithmetic, while the other tests run inside a stage.
 */
#include <gtest/gtest.h>

#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "game/common/RandomExtension.h"
#include "game/common/TransformExtension.h"
#include "game/common/Vector2Extension.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

TEST(Vector2ExtensionTest, AnglesDistinguishUpAndDown) {
    const struct {
        engine::Vec2 to;
        float angle;
    } cases[] = {{{0, 0}, 0}, {{1, 0}, 0}, {{0, 1}, 90}, {{0, -1}, -90}, {{-1, 0}, 180}, {{1, -1}, -45}};
    // Angles are in degrees, from above -180 up to 180, and grow from the right towards the top:
    // down is -90, not 270. Two equal points give 0 instead of an error.
    for (const auto& c : cases)
        EXPECT_FLOAT_EQ(AngleBetweenVector2({}, c.to), c.angle) << c.to.x << " " << c.to.y;
    // Seen from the pivot, (2, 0) turns into (0, 2), which is (1, 3) again in the plane. The
    // distance leaves room for rounding.
    EXPECT_LT(engine::Distance(RotatePointAroundPivot({3, 1}, {1, 1}, 90), {1, 3}), 1e-5f);
}

TEST(RandomExtensionTest, RandomPlacesKeepTheirMinimumDistanceIfPossible) {
    engine::Stage stage;
    for (int i = 0; i < 100; ++i) {
        const engine::Vec2 point = RandomPositionInCircle(2, 6);
        // The minimum holds for x and y separately, not for the distance from the centre: (2, 2)
        // is allowed, although (5, 1) lies farther out.
        EXPECT_GE(std::min(std::abs(point.x), std::abs(point.y)), 2);
        EXPECT_LE(engine::Length(point), 6.001f);
    }
    // A minimum of 9 can't be kept within a radius of 6; the circle takes precedence.
    EXPECT_LE(engine::Length(RandomPositionInCircle(9, 6)), 6.001f);
}

TEST(TransformExtensionTest, ClearsChildrenAtOnceOrAtTheEndOfTheFrame) {
    engine::Stage stage;
    engine::Object* parent = engine::NewObject("parent");
    // A parent without children counts as one whose children are all inactive.
    EXPECT_TRUE(ChildEmptyOrAllInactive(*parent));
    for (int i = 0; i < 4; ++i)
        engine::NewObject("child", parent, i % 2 == 0);
    EXPECT_FALSE(ChildEmptyOrAllInactive(*parent));
    int count = 0;
    ForEach(
        *parent, [&](engine::Object& child) { count += child.IsActiveSelf() ? 1 : 10; }, [&] { count *= 2; });
    // Two active children give 2 and two inactive ones 20. The last function then doubles 22 to
    // 44; had it run before the children, 22 would remain.
    EXPECT_EQ(count, 44);
    ClearAllChildren(*parent);
    // The children stay in the list until the frame ends, so code that runs in the same frame
    // still meets them.
    EXPECT_EQ(parent->Children().size(), 4u);
    stage.Frames();
    EXPECT_TRUE(parent->Children().empty());
    engine::NewObject("child", parent);
    // With true, they are gone without a frame passing.
    ClearAllChildren(*parent, true);
    EXPECT_TRUE(parent->Children().empty());
}

}  // namespace
}  // namespace game
