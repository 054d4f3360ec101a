/*
 * Builds buttons, toggles, a slider and a dropdown from plain objects on a test canvas and works
 * them with a simulated finger. Touches find their widget through the Raycaster on the canvas, and
 * the widget then changes its state, its look and its value and calls its listeners. Most checks
 * therefore come in pairs: what the player would see, and what the listeners were told. Looks that
 * fade or spring need time, so those tests advance the stage before they compare.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <string>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/probe/Finger.h"
#include "engine/touch/Raycaster.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Dropdown.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Toggle.h"
#include "engine/widgets/ToggleGroup.h"
#include "tests/engine/canvas/TestCanvas.h"

namespace engine {
namespace {

class WidgetsTest : public testing::Test {
protected:
    WidgetsTest() { ui.canvas->Owner()->Add<Raycaster>(); }

    // The widget goes onto an object that already has an Image of the given size. The name is what
    // finger.Tap looks for later.
    template <class T>
    T* Add(std::string name, Vec2 size, Vec2 position, Object* parent = nullptr) {
        return ui.Add<Image>(std::move(name), size, position, parent)->Owner()->template Add<T>();
    }

    TestCanvas ui;
    Finger finger{*ui.stage.app};
};

TEST_F(WidgetsTest, AButtonCallsWhatDataBoundToIt) {
    auto* button = Add<Button>("Buy", {100, 60}, {});
    auto* image = button->Owner()->Get<Image>();
    button->target = image;
    Object* window = ui.AddRect("Window", {10, 10})->Owner();
    int clicks = 0;
    button->onClick.Connect(button, [&] { ++clicks; });
    // The calls are run in order. The first names an action that doesn't exist, which is recorded
    // as an error, and the second still hides the window.
    button->onClick.calls = {{window, "OpenNothing", nullptr},
                             {window, "SetActive", std::make_shared<const Json>(false)}};
    finger.Tap("Buy");
    EXPECT_EQ(clicks, 1);
    EXPECT_FALSE(window->IsActive()) << "the broken call before it does not matter";
    EXPECT_THAT(ui.stage.TakeErrors(), testing::ElementsAre(testing::HasSubstr("OpenNothing")));

    // A group can disable the button. The button then looks pale and can't be pressed.
    auto* group = ui.canvas->Owner()->Add<CanvasGroup>();
    group->interactable = false;
    ui.stage.Frames();
    EXPECT_EQ(button->StateNow(), Selectable::State::Disabled);
    // The finger refuses to tap what can't be pressed. Press reaches the button directly, and it
    // has to ignore that as well.
    EXPECT_THROW(finger.Tap("Buy"), std::exception);
    button->Press();
    EXPECT_EQ(clicks, 1);
    ui.stage.Advance(Seconds(0.2f));
    // The fade has ended after 0.2 s. It works on the tint alone, so the colour set by the game is
    // still there when the button is enabled again.
    EXPECT_NEAR(image->tint.a, 0.5f, 0.01f);
    EXPECT_EQ(image->color, Color()) << "tints never write the graphic's own colour";

    group->interactable = true;
    finger.Press({400, 300});
    ui.stage.Advance(Seconds(0.2f));
    EXPECT_NEAR(image->tint.r, 0.8f, 0.01f);
    // The release comes after the switching off, so the button can't rely on it to leave its
    // pressed look.
    button->SetEnabled(false);
    finger.Release();
    ui.stage.Advance(Seconds(0.2f));
    EXPECT_EQ(image->tint, Color()) << "switched off under the finger, it does not stay pressed";
}

TEST_F(WidgetsTest, AButtonSpringsBackOverItsSize) {
    auto* button = Add<Button>("Buy", {100, 60}, {});
    button->target = button->Owner()->Get<Image>();
    button->pressedScale = 0.9f;
    button->springScale = 1.05f;
    // The drawn scale is separate from the object's own scale, and it is the one that the press
    // changes.
    const UiRect& rect = *UiRect::Of(*button->Owner());
    finger.Press({400, 300});
    ui.stage.Advance(Seconds(0.2f));
    EXPECT_FLOAT_EQ(rect.drawn.scale, 0.9f);
    finger.Release();
    float largest = 0;
    // The spring passes its peak between two checks, so the largest value of all frames is kept.
    // In the end the scale must be exactly 1, not just close to it.
    for (int i = 0; i < 20; ++i) {
        ui.stage.Frames();
        largest = std::max(largest, rect.drawn.scale);
    }
    EXPECT_NEAR(largest, 1.05f, 0.02f);
    EXPECT_EQ(rect.drawn.scale, 1);
}

TEST_F(WidgetsTest, APressedButtonLiesLowerAndADisabledOneIsGrey) {
    auto* button = Add<Button>("Buy", {100, 60}, {});
    auto* image = button->Owner()->Get<Image>();
    image->color = {1, 0, 0, 1};
    button->target = image;
    // Without a fade the new tint is complete in the next frame.
    button->fadeTime = 0;
    int clicks = 0;
    button->onClick.Connect(button, [&] { ++clicks; });
    const auto at = [&](int x, int y) {
        ui.stage.Frames();
        // The finger counts y from the bottom and the picture counts rows from the top, with 600
        // rows in all.
        return ui.stage.Picture().At(x, 599 - y);
    };
    // The button reaches from 270 to 330, so 329 is just inside its upper edge.
    EXPECT_EQ(at(400, 329), 0xFFFF0000);
    finger.Press({400, 329});
    // The upper edge has sunk below 326, where the background now shows. At 268, below the old
    // lower edge, there is now button, in a red of 0.8 * 255 = 204, which is CC.
    EXPECT_EQ(at(400, 326), 0xFF000000) << "it lies lower, and is smaller";
    EXPECT_EQ(at(400, 268), 0xFFCC0000);
    finger.Move({401, 329});
    finger.Release();
    ui.stage.Frames();
    // The finger has moved a little and is above the drawn button, yet the release counts, because
    // the press is judged by the place of the button at rest.
    EXPECT_EQ(clicks, 1) << "the finger still is where the button was";
    EXPECT_EQ(at(400, 329), 0xFFFF0000);
    button->tints[4] = Color();
    button->SetInteractable(false);
    // The plain tint set above leaves just the grey to be seen: the full red becomes 4C, or 76,
    // which is about 0.3 of 255, in all three colours.
    EXPECT_EQ(at(400, 300), 0xFF4C4C4C) << "a disabled button is grey";
}

TEST_F(WidgetsTest, OnlyOneToggleOfAGroupIsOn) {
    auto* group = ui.AddRect("Tabs", {300, 50})->Owner()->Add<ToggleGroup>();
    std::string log;
    std::array<Toggle*, 3> tabs;
    for (int i = 0; i < 3; ++i) {
        tabs[i] = Add<Toggle>("Tab" + std::to_string(i), {90, 50}, {i * 100 - 100.0f, 0}, group->Owner());
        tabs[i]->onChanged.Connect(tabs[i], [&log, i](bool on) { log += std::to_string(i) + (on ? "+" : "-"); });
    }
    // The second argument keeps the change from being reported.
    tabs[0]->SetOn(true, false);
    EXPECT_EQ(log, "");
    finger.Tap("Tab1");
    EXPECT_EQ(log, "0-1+") << "first the others, then its own";
    finger.Tap("Tab1");
    // Without allowNone, a tap on the toggle that is on has no effect.
    EXPECT_TRUE(tabs[1]->IsOn()) << "the last one stays on";
    auto* title = ui.Add<Text>("Title", {90, 50}, {}, tabs[2]->Owner());
    // The entry names a graphic and its colours for off and on. Tab2 turns it yellow, and choosing
    // Tab1 turns it black again, although that tap is on another toggle.
    tabs[2]->colors = {{title, {0, 0, 0, 1}, {1, 1, 0, 1}}};
    finger.Tap("Tab2");
    EXPECT_EQ(title->color, Color(1, 1, 0, 1));
    finger.Tap("Tab1");
    EXPECT_EQ(title->color, Color(0, 0, 0, 1));
    group->allowNone = true;
    finger.Tap("Tab1");
    EXPECT_FALSE(tabs[1]->IsOn());
}

TEST_F(WidgetsTest, ASliderFollowsTheFinger) {
    auto* slider = Add<Slider>("Volume", {200, 30}, {});
    UiRect* handle = ui.AddRect("Handle", {20, 30}, {}, slider->Owner());
    slider->handle = handle;
    slider->max = 10;
    slider->whole = true;
    std::vector<float> heard;
    slider->onChanged.Connect(slider, [&](float value) { heard.push_back(value); });
    // 99 is cut to the maximum of 10 and reported. Setting 10 afterwards changes nothing, so
    // nothing is reported.
    slider->SetValue(99);
    slider->SetValue(10);
    EXPECT_EQ(heard, (std::vector<float>{10})) << "kept within its ends, and told once";
    slider->SetValue(2, false);
    // The slider reaches from x = 300 to 500. A press in the middle moves the value straight from
    // 2 to 5, with no need to take hold of the handle.
    finger.Press({400, 300});
    ui.stage.Frames();
    EXPECT_EQ(slider->Value(), 5);
    finger.Move({461, 320});
    ui.stage.Frames();
    // 461 is 161 of 200 units along, which gives 8.05 and is rounded to 8. The handle stands at
    // the rounded value, 300 + 0.8 * 200 = 460, not under the finger.
    EXPECT_EQ(slider->Value(), 8);
    EXPECT_NEAR(handle->Owner()->Position().x, 460, 0.1f);
    slider->max = 2.5f;
    // The new maximum counts at once, and 2.5 isn't a whole number, so the value comes down to 2.
    EXPECT_EQ(slider->Value(), 2) << "the last whole one";
}

TEST_F(WidgetsTest, ADropdownOpensAList) {
    auto* dropdown = Add<Dropdown>("League", {200, 40}, {0, 200});
    // Caption and template share this one parent, so the dropdown has a single child while it is
    // closed. The tests below tell by the number of children whether the list is open.
    Object* inside = ui.AddRect("Inside", {200, 40}, {}, dropdown->Owner())->Owner();
    dropdown->caption = ui.Add<Text>("Caption", {200, 40}, {}, inside);
    dropdown->list = ui.AddRect("Template", {200, 200}, {0, -120}, inside);
    Object* item = Add<Toggle>("Item", {200, 40}, {}, dropdown->list->Owner())->Owner();
    item->Get<Toggle>()->group = dropdown->list->Owner()->Add<ToggleGroup>();
    ui.Add<Text>("Label", {200, 40}, {}, item);
    dropdown->options = {{"Wood", nullptr}, {"Stone", nullptr}};
    // There are two options, so 7 becomes the last index, 1. Switching the object off and on must
    // keep both the value and the caption.
    dropdown->SetValue(7);
    dropdown->Owner()->SetActive(false);
    dropdown->Owner()->SetActive(true);
    EXPECT_EQ(dropdown->Value(), 1);
    EXPECT_EQ(dropdown->caption->text, "Stone");

    finger.Tap("League");
    ASSERT_EQ(dropdown->Owner()->Children().size(), 2u) << "one while closed, the list behind it while open";
    const Object* list = dropdown->Owner()->Children().back();
    ASSERT_EQ(list->Children().size(), 3u) << "the hidden template item, then one for each option";
    EXPECT_FALSE(list->Children()[0]->IsActive());
    // Child 0 is the template item, so option 1 is child 2.
    EXPECT_TRUE(list->Children()[2]->Get<Toggle>()->IsOn());
    std::vector<int> chosen;
    dropdown->onChanged.Connect(dropdown, [&](int index) { chosen.push_back(index); });
    // This option is already chosen. The tap closes the list but isn't reported, which is why the
    // list of choices below holds just the 0.
    finger.Tap("Item 1");
    EXPECT_EQ(dropdown->Owner()->Children().size(), 1u) << "the present one, too, closes the list";
    finger.Tap("League");
    // An item may also be chosen by code. The list then closes within the next frame.
    dropdown->Owner()->Children().back()->Child("Item 0")->Get<Toggle>()->SetOn(true);
    ui.stage.Frames();
    EXPECT_EQ(chosen, (std::vector<int>{0}));
    EXPECT_EQ(dropdown->Owner()->Children().size(), 1u);

    finger.Tap("League");
    finger.Press({5, 5});
    ui.stage.Frames();
    EXPECT_EQ(dropdown->Owner()->Children().size(), 1u) << "a touch elsewhere closes it";
}

}  // namespace
}  // namespace engine
