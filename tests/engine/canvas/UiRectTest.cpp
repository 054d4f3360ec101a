/*
 * Checks the arithmetic that turns anchors, pivot, position and size into a rectangle, and the way
 * back. Most values are set and read without a frame in between, so the rectangles must be up to
 * date at once. Setters are tested for what they leave unchanged, and the last test goes from a
 * screen point to a local one.
 */
#include <gtest/gtest.h>

#include "tests/engine/canvas/TestCanvas.h"

namespace engine {
namespace {

// The rectangle relative to the parent's lower left corner.
Box Within(const UiRect& rect, const UiRect& parent) {
    // Corner 0 is the lower left one and corner 2 the upper right one, so their difference is the
    // size as long as nothing is turned.
    return {Vec2(rect.Corners()[0] - parent.Corners()[0]), Vec2(rect.Corners()[2] - rect.Corners()[0])};
}

TEST(UiRectTest, StandsWhereItsAnchorsSay) {
    TestCanvas ui;
    UiRect* parent = ui.AddRect("Panel", {400, 200}, {30, -20});
    parent->pivot = {0.2f, 1};  // this must not affect the elements inside
    UiRect* rect = ui.AddRect("Inside", {}, {}, parent->Owner());
    const struct {
        const char* when;
        Vec2 anchorMin, anchorMax, pivot, position, sizeDelta;
        Box expected;
    } cases[] = {
        {"middle", {0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, 0.5f}, {0, 0}, {100, 50}, {{150, 75}, {100, 50}}},
        {"upper right corner", {1, 1}, {1, 1}, {1, 1}, {-8, -8}, {62, 62}, {{330, 130}, {62, 62}}},
        {"all of it, 16 inside", {0, 0}, {1, 1}, {0.5f, 0.5f}, {0, 0}, {-32, -32}, {{16, 16}, {368, 168}}},
        {"a row at the top", {0, 1}, {1, 1}, {0.5f, 1}, {0, 0}, {0, 40}, {{0, 160}, {400, 40}}},
        {"left quarter", {0, 0}, {0.25f, 1}, {0, 0}, {0, 0}, {0, 0}, {{0, 0}, {100, 200}}},
        {"pivot outside", {0, 0}, {0, 0}, {2, -1}, {10, 10}, {20, 20}, {{-30, 30}, {20, 20}}},
    };
    // The size is the distance between the anchors plus sizeDelta: 400 - 32 = 368 when stretched.
    // The position leads from the anchor to the pivot. In the upper right corner the pivot stands
    // at (392, 192), and the rectangle begins 62 before it, at (330, 130). A pivot of 2 and -1
    // lies outside: 10 - 2 * 20 = -30 and 10 + 20 = 30.
    for (const auto& c : cases) {
        rect->anchorMin = c.anchorMin;
        rect->anchorMax = c.anchorMax;
        rect->pivot = c.pivot;
        rect->position = c.position;
        rect->sizeDelta = c.sizeDelta;
        const Box box = Within(*rect, *parent);
        EXPECT_NEAR(Distance(box.min, c.expected.min), 0, 0.01f) << c.when << ": " << box.min.x << ", " << box.min.y;
        EXPECT_EQ(rect->Size(), c.expected.size) << c.when;
        EXPECT_EQ(rect->OffsetMax() - rect->OffsetMin(), c.sizeDelta) << c.when;
    }
}

TEST(UiRectTest, KeepsWhatASetterDoesNotName) {
    TestCanvas ui;
    UiRect* rect = ui.AddRect("Bar", {100, 20}, {10, 0});
    rect->pivot = {0, 0.5f};
    const Vec2 right = rect->OffsetMax();
    // With its pivot at the left edge, the bar reaches from 10 to 110. Moving only the left edge
    // to -40 makes it 150 wide, so both position and size have to change.
    rect->SetOffsetMin({-40, -10});
    EXPECT_EQ(rect->OffsetMax(), right);
    EXPECT_EQ(rect->Size(), (Vec2{150, 20}));

    rect->anchorMin = {0, 0};
    rect->anchorMax = {1, 1};
    const Vec3 place = rect->Owner()->Position();
    // The anchors now span the whole canvas of 800 x 600, so a size of 30 x 40 means a sizeDelta
    // of -770 x -560. The pivot must not move meanwhile.
    rect->SetSize({30, 40});
    EXPECT_EQ(rect->Size(), (Vec2{30, 40}));
    EXPECT_TRUE(Same(rect->Owner()->Position(), place));

    UiRect* window = ui.AddRect("Window", {300, 300}, {100, 100});
    rect->anchorMin = rect->anchorMax = {1, 0};
    const Vec3 before = rect->Owner()->Position();
    const Vec2 size = rect->sizeDelta;
    // The anchors now refer to the window instead of the canvas, so the position has to be worked
    // out anew to keep the element where it is.
    rect->Owner()->SetParent(window->Owner());
    EXPECT_LT(Distance3(rect->Owner()->Position(), before), 0.01f);
    EXPECT_EQ(rect->sizeDelta, size);
}

TEST(UiRectTest, ConvertsAPointInATurnedAndScaledRect) {
    TestCanvas ui;
    UiRect* card = ui.AddRect("Card", {100, 200}, {50, 0});
    card->Owner()->SetTurn(90);
    card->Owner()->SetLocalScale({2, 2});
    // The card's upper edge now points to the left.
    const Vec2 local = ScreenToLocal(*card, {450 - 200, 300}, nullptr);
    EXPECT_NEAR(local.x, 0, 0.01f);
    EXPECT_NEAR(local.y, 100, 0.01f);
}

}  // namespace
}  // namespace engine
