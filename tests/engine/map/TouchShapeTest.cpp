/*
 * Asks a box and an ellipse of the same size whether they contain certain points after their
 * object was moved, turned and scaled.
 */
#include <gtest/gtest.h>

#include "engine/core/App.h"
#include "engine/map/TouchShape.h"
#include "engine/objects/Instantiate.h"

namespace engine {
namespace {

TEST(TouchShapeTest, FollowsThePlaceTurnAndScaleOfItsObject) {
    const App app{{.seed = 1}};
    Object* object = NewObject("Gate");
    object->SetPosition({10, 10, 3});
    object->SetLocalScale({2, 1});
    object->SetTurn(90);  // its x axis points up and is scaled by two
    auto* shape = object->Add<TouchShape>();
    shape->offset = {1, 0};
    shape->size = {2, 1};
    // Scale and turn make the offset (1, 0) into (0, 2), so the centre is (10, 12). The size (2,
    // 1) becomes 1 wide and 4 high: x from 9.5 to 10.5, y from 10 to 14. Points near the corners
    // are in the box but outside the ellipse.
    const struct {
        Vec2 point;
        bool inBox, inEllipse;
    } cases[] = {
        {{10, 12}, true, true},       {{10.49f, 13.9f}, true, false}, {{9.51f, 10.1f}, true, false},
        {{10, 10.01f}, true, true},   {{10, 9.99f}, false, false},    {{10, 14.01f}, false, false},
        {{10.51f, 12}, false, false},
    };
    for (const auto& c : cases) {
        shape->round = false;
        EXPECT_EQ(shape->Contains(c.point), c.inBox) << c.point.x << ", " << c.point.y;
        shape->round = true;
        EXPECT_EQ(shape->Contains(c.point), c.inEllipse) << c.point.x << ", " << c.point.y;
    }
}

}  // namespace
}  // namespace engine
