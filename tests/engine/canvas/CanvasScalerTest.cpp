#include <cmath>
#include <gtest/gtest.h>

#include "tests/engine/canvas/TestCanvas.h"

namespace engine {
namespace {

using Mode = CanvasScaler::Mode;
using Fit = CanvasScaler::Fit;
using Unit = CanvasScaler::Unit;

TEST(CanvasScalerTest, FitsEveryScreen) {
    const struct {
        const char* when;
        Mode mode;
        Fit fit;
        float match;
        Unit unit;
        Vec2 pixels;
        float density, expected;
    } cases[] = {
        {"constant", Mode::Constant, Fit::Match, 0, Unit::Points, {800, 600}, 0, 1.5f},
        {"as wide as drawn", Mode::Screen, Fit::Match, 0, Unit::Points, {2668, 750}, 0, 2},
        {"as high as drawn", Mode::Screen, Fit::Match, 1, Unit::Points, {2668, 750}, 0, 1},
        {"half and half", Mode::Screen, Fit::Match, 0.5f, Unit::Points, {2668, 750}, 0, 1.41421f},
        {"a share beyond the end", Mode::Screen, Fit::Match, 7, Unit::Points, {2668, 750}, 0, 1},
        {"no number for a share", Mode::Screen, Fit::Match, NAN, Unit::Points, {2668, 750}, 0, 2},
        {"nothing cut off", Mode::Screen, Fit::Expand, 0, Unit::Points, {2668, 750}, 0, 1},
        {"nothing left over", Mode::Screen, Fit::Shrink, 0, Unit::Points, {2668, 750}, 0, 2},
        {"inches", Mode::Physical, Fit::Match, 0, Unit::Inches, {800, 600}, 320, 320},
        {"centimetres", Mode::Physical, Fit::Match, 0, Unit::Centimeters, {800, 600}, 254, 100},
        {"unknown density", Mode::Physical, Fit::Match, 0, Unit::Points, {800, 600}, 0, 96 / 72.0f},
    };
    for (const auto& c : cases) {
        CanvasScaler scaler;
        scaler.mode = c.mode;
        scaler.fit = c.fit;
        scaler.match = c.match;
        scaler.unit = c.unit;
        scaler.scaleFactor = 1.5f;
        scaler.reference = {1334, 750};
        EXPECT_NEAR(scaler.ScaleFor(c.pixels, c.density), c.expected, 0.001f) << c.when;
    }
}

TEST(CanvasScalerTest, FollowsTheScreenInTheSameFrame) {
    TestCanvas ui(1334, 750);
    auto* scaler = ui.canvas->Owner()->Add<CanvasScaler>();
    scaler->mode = Mode::Screen;
    scaler->reference = {1334, 750};
    scaler->match = 1;
    UiRect* corner = ui.AddRect("Corner", {50, 50});
    corner->anchorMin = corner->anchorMax = {1, 1};
    ui.stage.Frames();

    Vec2 seen;
    const Subscription update = ui.stage.app->Every(Phase::Update, [&] { seen = corner->Owner()->Position(); });
    Screen::Get().Resize(2400, 1500);
    ui.stage.Frames();
    EXPECT_EQ(seen, (Vec2{2400, 1500}));
    EXPECT_EQ(ui.canvas->Size(), (Vec2{1200, 750}));
    EXPECT_NEAR(corner->Corners()[2].x - corner->Corners()[0].x, 100, 0.01f);
}

}  // namespace
}  // namespace engine
