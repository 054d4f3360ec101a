/*
 * Checks which objects receive the events of a touch, and in which order. Small handler components
 * write a mark into a shared diary for each event, and each test compares the diary with an
 * expected string. A test moves a Finger, lets the stage run its frames and then takes the diary,
 * so nothing is compared before the frames have handled the touches.
 */
#include <gtest/gtest.h>
#include <string>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Mask.h"
#include "engine/map/Camera.h"
#include "engine/map/TouchShape.h"
#include "engine/probe/Finger.h"
#include "engine/screen/RawInput.h"
#include "engine/touch/Input.h"
#include "engine/touch/PointerEvent.h"
#include "engine/touch/PointerHandlers.h"
#include "engine/touch/Raycaster.h"
#include "tests/engine/canvas/TestCanvas.h"

namespace engine {
namespace {

// The components are added without arguments, so they find the running test's log through this
// pointer. The fixture must set it before the first event.
std::string* diary = nullptr;

// An entry is the object's name, the mark and a space, such as "button+ ". The order of the
// entries is the order of the calls.
class Noted : public Component {
protected:
    void Note(const std::string& what) { *diary += Owner()->name + what + " "; }
};
class Pressed : public Noted, public PressHandler {
    void OnPress(PointerEvent&) override { Note("+"); }
    void OnRelease(PointerEvent&) override { Note("-"); }
};
class Clicked : public Noted, public ClickHandler {
    // The number appears from the second click on, so a double tap ends with "!2".
    void OnClick(PointerEvent& event) override { Note("!" + (event.clicks > 1 ? std::to_string(event.clicks) : "")); }
};
class Dragged : public Noted, public DragHandler {
    void OnBeginDrag(PointerEvent&) override { Note(">"); }
    void OnEndDrag(PointerEvent&) override { Note("|"); }
};
class Hovered : public Noted, public HoverHandler {
    void OnEnter(PointerEvent&) override { Note("("); }
    void OnExit(PointerEvent&) override { Note(")"); }
};
class Body : public Noted, public BodyHandler {
    void OnBodyPress(PointerEvent&) override { Note("*"); }
    void OnBodyRelease(PointerEvent&) override { Note("."); }
};

class RoutingTest : public testing::Test {
protected:
    RoutingTest() {
        diary = &log;
        raycaster = ui.canvas->Owner()->Add<Raycaster>();
    }

    // Empties the diary as well, so each comparison sees only what happened since the last one.
    std::string Take() { return std::exchange(log, {}); }
    std::string Tap(Vec2 at) {
        finger.Press(at);
        finger.Release();
        ui.stage.Frames();
        return Take();
    }

    // Stands before ui, so it is destroyed after it and outlives the components that write into
    // it.
    std::string log;
    TestCanvas ui;
    Raycaster* raycaster;
    Finger finger{*ui.stage.app};
};

// A button in a list, both in the middle of a canvas of 800 x 600.
TEST_F(RoutingTest, AFingerTapsDragsAndTapsAgain) {
    Object* list = ui.Add<Image>("list", {400, 400})->Owner();
    list->Add<Dragged>();
    list->Add<Hovered>();
    Object* button = ui.Add<Image>("button", {100, 50}, {}, list)->Owner();
    button->Add<Pressed>();
    button->Add<Clicked>();
    ui.Add<Image>("label", {50, 20}, {}, button);  // it has no handlers, so its parents receive the touches

    // The label lies on top but has no handlers: the press and the click go to the button, the
    // hovering further up to the list. The release comes before the click.
    EXPECT_EQ(Tap({400, 300}), "list( button+ button- button! list) ");
    EXPECT_EQ(Tap({400, 300}), "list( button+ button- button!2 list) ") << "a double tap";
    // The pause ends the series of clicks; without it, this tap would count as the third.
    ui.stage.Advance(Seconds(1));
    EXPECT_EQ(Tap({400, 300}), "list( button+ button- button! list) ");

    finger.Press({400, 300});
    finger.Move({400, 306});
    ui.stage.Frames();
    EXPECT_EQ(Take(), "list( button+ ") << "a finger never stands quite still";
    // Now 15 from where the finger went down, against 6 before, which was not yet a drag. The
    // button loses its press without a click as soon as the list is dragged.
    finger.Move({400, 315});
    ui.stage.Frames();
    EXPECT_EQ(Take(), "button- list> ") << "dragging the list doesn't press the button";
    // The list reaches from 200 to 600 and from 100 to 500, so the finger leaves it. The list
    // still hears the end of its drag, since it keeps a drag that it began.
    finger.Move({10, 10});
    finger.Release();
    ui.stage.Frames();
    EXPECT_EQ(Take(), "list) list| ");

    // If the window loses the focus during a touch, the button is released but not clicked.
    finger.Press({400, 300});
    ui.stage.Frames();
    Take();
    InputQueue::Get().Add({.kind = RawInput::Kind::FocusLost});
    ui.stage.Frames();
    EXPECT_EQ(Take(), "button- list) ");
    // The touch stays for one more frame as cancelled, so that code which asks for touches can
    // notice its end, and is gone after the next.
    EXPECT_EQ(Input::Get().Touches().front().phase, Touch::Phase::Cancelled);
    ui.stage.Frames();
    EXPECT_TRUE(Input::Get().Touches().empty());

    // An object that is deactivated during a touch receives no further events.
    finger.Press({400, 300});
    ui.stage.Frames();
    Take();
    button->SetActive(false);
    finger.Release();
    ui.stage.Frames();
    // The button gets neither its release nor a click, while the list is still left as usual.
    EXPECT_EQ(Take(), "list) ");
}

TEST_F(RoutingTest, TheTopmostGraphicTakesTheTouch) {
    Object* below = ui.Add<Image>("below", {400, 400})->Owner();
    below->Add<Clicked>();
    auto* cover = ui.Add<Image>("cover", {400, 400});
    cover->Owner()->Add<Clicked>();
    auto* group = cover->Owner()->Add<CanvasGroup>();
    const Vec2 middle{400, 300};

    const struct {
        const char* when;
        // Called with true before the tap and with false after it, so each case starts from the
        // same scene, with cover above below.
        std::function<void(bool on)> set;
        std::string expected;
    } cases[] = {
        {"as it is", [](bool) {}, "cover! "},
        {"an invisible one still takes touches", [&](bool on) { group->alpha = on ? 0 : 1; }, "cover! "},
        {"a group lets them through", [&](bool on) { group->blocksTouches = !on; }, "below! "},
        {"it takes none itself", [&](bool on) { cover->takesTouches = !on; }, "below! "},
        {"another order", [&](bool on) { below->SetIndex(on ? 1 : 0); }, "below! "},
        {"switched off", [&](bool on) { cover->Owner()->SetActive(!on); }, "below! "},
        {"only one subtree",
         [&](bool on) {
             raycaster->onlyTag = on ? "Guide" : "";
             below->tag = "Guide";
         },
         "below! "},
        {"nothing has the tag", [&](bool on) { raycaster->onlyTag = on ? "Nobody" : ""; }, ""},
        {"a canvas without touches", [&](bool on) { raycaster->SetEnabled(!on); }, ""},
    };
    for (const auto& c : cases) {
        c.set(true);
        EXPECT_EQ(Tap(middle), c.expected) << c.when;
        c.set(false);
        // Keeps the next tap from counting as a double tap, which would write "!2".
        ui.stage.Advance(Seconds(1));
    }

    // The parts that a mask hides can't be touched.
    auto* window = ui.Add<Mask>("window", {100, 100}, {-250, 0});
    // The window shows only 100 to 200 of this image, which itself reaches from -50 to 350. The
    // tap at 240 is inside the image but outside the window, so it goes to cover, which begins at
    // 200.
    ui.Add<Image>("wide", {400, 100}, {}, window->Owner())->Owner()->Add<Clicked>();
    EXPECT_EQ(Tap({150, 300}), "wide! ");
    EXPECT_EQ(Tap({240, 300}), "cover! ");
}

TEST_F(RoutingTest, TheWorldIsTouchedWhereTheCanvasShowsIt) {
    Object* eye = NewObject("Camera");
    eye->tag = "MainCamera";
    eye->Add<Camera>()->size = 3;  // 100 pixels for each unit
    Object* unit = NewObject("unit");
    unit->Add<TouchShape>();
    unit->Add<Body>();
    EXPECT_EQ(Tap({400, 300}), "unit* unit. ");
    // The unit stands at the origin, in the middle of the canvas. This tap is 100 pixels, so one
    // whole unit, beside it.
    EXPECT_EQ(Tap({500, 300}), "");

    // Fills the canvas, so it takes each touch from the world behind it until it shows the world
    // itself. Then both receive the touch, the body before the graphic.
    auto* area = ui.Add<Image>("area", {800, 600});
    area->Owner()->Add<Pressed>();
    EXPECT_EQ(Tap({400, 300}), "area+ area- ");
    area->showsWorld = true;
    EXPECT_EQ(Tap({400, 300}), "unit* area+ unit. area- ");

    finger.Press({400, 300});
    ui.stage.Frames();
    EXPECT_FALSE(Input::Get().OverUi(0));
    // What lies under the finger is found anew during the touch: the same image counts as UI once
    // it no longer shows the world.
    area->showsWorld = false;
    finger.Move({401, 300});
    ui.stage.Frames();
    EXPECT_TRUE(Input::Get().OverUi(0));
}

TEST_F(RoutingTest, ASecondFingerIsIgnoredUntilItLifts) {
    ui.Add<Image>("left", {100, 100}, {-200, 0})->Owner()->Add<Pressed>();
    ui.Add<Image>("right", {100, 100}, {200, 0})->Owner()->Add<Pressed>();
    Finger second(*ui.stage.app, 1);
    // With one finger allowed, the second is ignored as long as it stays down, even after the
    // first has lifted. Its move over the right image does nothing; only lifting and pressing
    // again makes it count.
    Input::Get().multiTouch = false;
    finger.Press({200, 300});
    second.Press({600, 300});
    finger.Release();
    second.Move({590, 300});
    ui.stage.Frames();
    EXPECT_EQ(Take(), "left+ left- ");
    second.Release();
    second.Press({600, 300});
    ui.stage.Frames();
    EXPECT_EQ(Take(), "right+ ");
}

}  // namespace
}  // namespace engine
