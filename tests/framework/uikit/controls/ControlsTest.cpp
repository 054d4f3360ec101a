/*
 * Tries out interface controls on a bare canvas: grid and circle layouts, two-finger zoom, nested
 * scrolling, a loading button and the height of the keyboard. Each test builds its objects in
 * code, lets frames or seconds pass and then reads positions, opacity or callbacks. The touch
 * tests share a fixture with a raycaster and two scripted fingers. Frames between the steps
 * matter, because a gesture or a change of the keyboard is noticed as frames pass.
 */
#include <gtest/gtest.h>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/probe/Finger.h"
#include "engine/touch/Raycaster.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScreenKeyboard.h"
#include "engine/widgets/ScrollView.h"
#include "framework/uikit/controls/ButtonLoaderAnimator.h"
#include "framework/uikit/controls/KeyboardUtility.h"
#include "framework/uikit/controls/LayoutGroups.h"
#include "framework/uikit/controls/NestedScrollDrag.h"
#include "framework/uikit/controls/PinchZoomUI.h"
#include "tests/engine/canvas/TestCanvas.h"

namespace framework {
namespace {

using engine::NewObject;
using engine::Object;
using engine::TestCanvas;
using engine::UiRect;

TEST(LayoutGroupsTest, TheLastLineOfAGridIsCentred) {
    using Corner = engine::GridLayout::Corner;
    // With cells of 50 and three columns, 7 cells make lines of 3, 3 and 1 at heights 50, 0 and
    // -50, and the single one moves to the middle: (0, -50). Six fill both lines, so the last one
    // stays at the right: (50, -25). Five in two rows leave one cell in the third column, centred
    // in height: (50, 0).
    const struct {
        int count;
        bool vertical;
        Corner corner;
        engine::Vec2 expected;  // the last child's position, relative to the middle
    } cases[] = {
        {7, false, Corner::UpperLeft, {0, -50}},
        {7, false, Corner::UpperRight, {0, -50}},
        {6, false, Corner::UpperLeft, {50, -25}},
        {5, true, Corner::UpperLeft, {50, 0}},
    };
    for (const auto& c : cases) {
        TestCanvas ui;
        auto* grid = ui.Add<Whiskel::CustomGridLayoutGroup>("Grid", {400, 300});
        grid->cell = {50, 50};
        grid->align = engine::Align::Center;
        grid->vertical = c.vertical;
        grid->corner = c.corner;
        grid->rule = c.vertical ? engine::GridLayout::Rule::Rows : engine::GridLayout::Rule::Columns;
        grid->count = c.vertical ? 2 : 3;
        const UiRect* last = nullptr;
        for (int i = 0; i < c.count; ++i)
            last = ui.AddRect("Cell", {1, 1}, {}, grid->Owner());
        ui.stage.Frames();
        const engine::Vec2 at = last->Owner()->Position() - grid->Owner()->Position();
        EXPECT_NEAR(at.x, c.expected.x, 0.01f) << c.count << " " << static_cast<int>(c.corner);
        EXPECT_NEAR(at.y, c.expected.y, 0.01f) << c.count << " " << static_cast<int>(c.corner);
    }
    TestCanvas ui;
    auto* circle = ui.Add<RadialLayoutGroup>("Circle", {400, 300});
    circle->startAngle = 90;
    circle->fDistance = 100;
    std::vector<const UiRect*> children;
    for (int i = 0; i < 4; ++i)
        children.push_back(ui.AddRect("Cell", {1, 1}, {}, circle->Owner()));
    ui.stage.Frames();
    // Four children are 90 degrees apart, counter-clockwise from the start angle of 90. So the
    // first is at the top and the second, at 180 degrees, on the left.
    EXPECT_NEAR(children[0]->position.y, 100, 0.01f);
    EXPECT_NEAR(children[1]->position.x, -100, 0.01f);
}

class GesturesTest : public testing::Test {
protected:
    GesturesTest() { ui.canvas->Owner()->Add<engine::Raycaster>(); }
    // The fingers take the app from `ui`, so it has to be declared before them.
    TestCanvas ui;
    engine::Finger first{*ui.stage.app}, second{*ui.stage.app, 1};
};

TEST_F(GesturesTest, TwoFingersZoom) {
    auto* pinch = ui.Add<engine::Image>("Map", {800, 600})->Owner()->Add<PinchZoomUI>();
    std::string log;
    pinch->onPinchStarted.Connect(pinch, [&] { log += "("; });
    pinch->onPinchEnded.Connect(pinch, [&] { log += ")"; });
    first.Press({200, 300});
    second.Press({500, 300});
    ui.stage.Frames();
    first.Move({150, 300});
    second.Move({550, 300});
    ui.stage.Frames();
    // The fingers moved from 300 to 400 apart, and 100 units count as 0.1, negative when they
    // spread. Below, 400 shrinks to 350 and gives 0.05, so the comparison is with the previous
    // position and not with the start of the gesture.
    EXPECT_NEAR(pinch->ScaleDiff(), -0.1f, 1e-4f);
    second.Move({500, 300});
    ui.stage.Frames();
    EXPECT_NEAR(pinch->ScaleDiff(), 0.05f, 1e-4f) << "only one finger moved";
    second.Release();
    ui.stage.Frames();
    first.Release();
    ui.stage.Frames();
    EXPECT_EQ(log, "()");
}

TEST_F(GesturesTest, AListInsideAPageScrollsOnlyInItsOwnDirection) {
    const auto addView = [&](std::string name, Object* parent, bool vertical) {
        Object* window = ui.Add<engine::Image>(name, {400, 300}, {}, parent)->Owner();
        auto* view = window->Add<engine::ScrollView>();
        // Larger than the window both ways, so a view that ignored its direction would have room
        // to move and be noticed.
        view->content = ui.AddRect("Content", {1000, 1000}, {}, window);
        view->vertical = vertical;
        view->horizontal = !vertical;
        return view;
    };
    engine::ScrollView* list = addView("List", nullptr, false);
    const engine::ScrollView* page = addView("Page", nullptr, true);
    Object* row = ui.Add<engine::Image>("Row", {300, 100}, {}, page->content->Owner())->Owner();
    row->Add<NestedScrollController>()->scrollRect = list;
    row->Add<NestedScrollDrag>()->horizontal = true;
    ui.stage.Frames();
    first.Drag("Row", {60, 20});
    EXPECT_GT(list->content->position.x, 30);
    EXPECT_EQ(page->content->position.y, 0);
    // Lets the list come to rest. Leftover motion would otherwise change its position after
    // `before` is taken.
    ui.stage.Advance(engine::Seconds(3));
    const float before = list->content->position.x;
    first.Drag("Row", {20, 60});
    EXPECT_EQ(list->content->position.x, before);
    EXPECT_GT(page->content->position.y, 30);
}

TEST(ButtonLoaderTest, ShowsTheWheelThenTheResult) {
    // `seconds` is when the stop callback is due, checked 0.05 before and after. `content` is a
    // lower bound: 0 asks nothing of the words, while 0.5 wants them at least half visible again.
    const struct {
        const char* what;
        bool success, hides;
        float seconds, content, face, mark;
    } cases[] = {
        {"a mark stays", true, false, 0.9f, 0, 1, 1},
        {"all goes", true, true, 1.2f, 0, 0, 0},
        {"the words return", false, false, 0.75f, 0.5f, 1, 0},
    };
    for (const auto& c : cases) {
        TestCanvas ui;
        auto* face = ui.Add<engine::Image>("Button", {100, 50});
        auto* button = face->Owner()->Add<engine::Button>();
        button->target = face;
        auto* loader = face->Owner()->Add<ButtonLoaderAnimator>();
        loader->button = button;
        auto* content = ui.Add<engine::CanvasGroup>("Content", {100, 50}, {}, face->Owner());
        loader->content = content;
        loader->loadingIndicator = ui.Add<engine::Image>("Wheel", {50, 50}, {}, face->Owner());
        auto* mark = ui.Add<engine::Image>("Mark", {50, 50}, {}, face->Owner());
        loader->loadedIndicator = mark;
        ui.stage.Frames();
        int shown = 0, stopped = 0;
        // A stop without a start must not call back, which the later check that `stopped` is 0
        // proves. A second start during the first is ignored too, so `shown` ends at 1.
        loader->StopLoadingAnimation(0, true, false, [&] { ++stopped; });
        loader->StartLoadingAnimation([&] { ++shown; });
        loader->StartLoadingAnimation([&] { ++shown; });
        ui.stage.Advance(engine::Seconds(1.4f));
        EXPECT_EQ(shown, 1);
        EXPECT_NEAR(loader->loadingIndicator->color.a, 1, 0.01f);
        loader->StopLoadingAnimation(0, c.success, c.hides, [&] { ++stopped; });
        ui.stage.Advance(engine::Seconds(c.seconds - 0.05f));
        EXPECT_EQ(stopped, 0) << c.what;
        ui.stage.Advance(engine::Seconds(0.1f));
        EXPECT_EQ(stopped, 1) << c.what;
        EXPECT_NEAR(face->color.a, c.face, 0.01f) << c.what;
        EXPECT_NEAR(mark->color.a, c.mark, 0.01f) << c.what;
        EXPECT_GE(content->alpha, c.content) << c.what;
        // If the button is hidden while it is loading, it looks normal when it is shown again.
        loader->StartLoadingAnimation({});
        ui.stage.Advance(engine::Seconds(1));
        face->Owner()->SetActive(false);
        EXPECT_FALSE(loader->LoadingStarted);
        EXPECT_EQ(content->alpha, 1);
        // In the case where all goes, the face had faded to 0 before, so it must be brought back
        // to full opacity, not to the value it had last.
        EXPECT_EQ(face->color.a, 1);
    }
}

TEST(KeyboardUtilityTest, TellsHowMuchTheKeyboardCovers) {
    TestCanvas ui;
    // There is no event to connect to until a KeyboardUtility exists, so the connection is made
    // after the components are added and a frame has passed.
    EXPECT_EQ(KeyboardUtility::OnKeyboardHeightRatioChanged(), nullptr);
    // Two components must not report a change twice. `heard` gets one entry for the opening and
    // one for the closing, although three frames pass each time.
    for (int i = 0; i < 2; ++i)
        NewObject("Keyboard")->Add<KeyboardUtility>();
    ui.stage.Frames();
    std::vector<float> heard;
    KeyboardUtility::OnKeyboardHeightRatioChanged()->Connect(ui.canvas, [&](float ratio) { heard.push_back(ratio); });
    engine::ScreenKeyboard& keyboard = engine::ScreenKeyboard::Get();
    keyboard.visible = true;
    keyboard.height = 150;
    ui.stage.Frames(3);
    EXPECT_EQ(KeyboardUtility::HeightRatio(), 0.25f);
    keyboard.visible = false;
    keyboard.height = 0;
    ui.stage.Frames(3);
    EXPECT_EQ(heard, (std::vector<float>{0.25f, 0}));
}

}  // namespace
}  // namespace framework
