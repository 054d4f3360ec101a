/*
 * Scrolls lists that reuse their row objects and checks which records the window shows. Numbers
 * names a bound object after its record and remembers it, so Seen can list the visible names by
 * position and the tests can count how many objects were used. A test calls Add, sets an adapter
 * and then calls Initiate. Both directions share the fixture and differ in the leading edge and
 * the axis.
 */
#include <gtest/gtest.h>
#include <set>

#include "engine/canvas/Image.h"
#include "engine/canvas/Mask.h"
#include "engine/probe/Finger.h"
#include "engine/screen/RawInput.h"
#include "engine/touch/Input.h"
#include "engine/touch/Raycaster.h"
#include "engine/widgets/ScrollView.h"
#include "framework/uikit/lists/HorizontalInfiniteController.h"
#include "framework/uikit/lists/VerticalInfiniteController.h"
#include "tests/engine/canvas/TestCanvas.h"

namespace framework {
namespace {

using engine::Object;
using engine::UiRect;

// Rows with their numbers as names. Every third one uses the second, larger template.
class Numbers : public InfiniteAdapter {
public:
    explicit Numbers(int count) : count(count) {}
    // Gives 0 or 1, the index into the list's `templates`: records 2, 5 and 8 use the larger one.
    int GetTypeByIndex(int index) const override { return index % 3 == 2; }
    void BindItem(Object& item, int index, int type) override {
        item.name = std::to_string(index);
        made.insert(&item);
    }
    bool IsValidIndex(int index) const override { return index >= 0 && index < count; }

    int count;
    std::set<const Object*> made;
};

class InfiniteListTest : public testing::Test {
protected:
    InfiniteListTest() {
        ui.canvas->Owner()->Add<engine::Raycaster>();
        Object* window = ui.Add<engine::Image>("List", {200, 300})->Owner();
        window->Add<engine::Mask>();
        scroll = window->Add<engine::ScrollView>();
        scroll->content = ui.AddRect("Content", {200, 300}, {}, window);
        // The window stays off until Add has set the templates and the leading edge, so the list
        // doesn't run half set up.
        window->SetActive(false);
    }
    template <class List>
    List* Add(engine::Vec2 leadingEdge) {
        auto* list = scroll->Owner()->Add<List>();
        // Square templates give the same lengths, 50 and 80, in either direction.
        for (const float length : {50.0f, 80.0f}) {
            UiRect* item = ui.AddRect("Template", {length, length}, {}, scroll->Owner());
            item->anchorMin = item->anchorMax = item->pivot = leadingEdge;
            item->Owner()->SetActive(false);
            list->templates.emplace_back(item);
        }
        scroll->content->anchorMin = scroll->content->anchorMax = scroll->content->pivot = leadingEdge;
        scroll->Owner()->SetActive(true);
        return list;
    }
    std::string Seen(int axis) {
        ui.stage.Frames(2);
        // The map sorts by place: the left edge for axis 0, the negated upper edge for axis 1,
        // since y grows upwards and the top row must come first.
        std::map<float, std::string> seen;
        const auto window = UiRect::Of(*scroll->Owner())->Corners();
        for (const Object* item : scroll->content->Owner()->Children())
            if (const auto corners = UiRect::Of(*item)->Corners();
                item->IsActive() && corners[0].x < window[2].x - 1 && corners[2].x > window[0].x + 1 &&
                corners[0].y < window[2].y - 1 && corners[2].y > window[0].y + 1)
                seen[axis == 0 ? corners[0].x : -corners[1].y] = item->name;
        std::string all;
        for (const auto& [place, name] : seen)
            all += (all.empty() ? "" : " ") + name;
        return all;
    }

    engine::TestCanvas ui;
    engine::ScrollView* scroll;
    engine::Finger finger{*ui.stage.app};
};

TEST_F(InfiniteListTest, TenThousandRecordsReuseAFewRows) {
    auto* list = Add<VerticalInfiniteController>({0.5f, 1});
    const auto rows = std::make_shared<Numbers>(10'000);
    list->SetAdapter(rows);
    list->Initiate(0);
    // Heights of 50, 50 and 80 repeat, so row 5 starts at 280 and just reaches into the window of
    // 300.
    EXPECT_EQ(Seen(1), "0 1 2 3 4 5");

    for (int i = 0; i < 30; ++i)
        finger.Drag("List", {0, 250}, 0.1f);
    ui.stage.Advance(engine::Seconds(5));
    const int first = std::stoi(Seen(1));
    EXPECT_GT(first, 100);
    EXPECT_LT(rows->made.size(), 40u);

    list->ToIndex(9'998, false);
    // Rows 9996 to 9999 take 230 of the 300, so a part of 9995 is visible as well and 9998 cannot
    // be at the top.
    EXPECT_EQ(Seen(1), "9995 9996 9997 9998 9999") << "the last one ends with the window";
    finger.Drag("List", {0, -110}, 0.3f);
    EXPECT_EQ(Seen(1).substr(0, 9), "9992 9993");
    list->ToIndex(10'000, false);
    EXPECT_EQ(Seen(1).substr(0, 9), "9992 9993") << "there is no such row, and nothing changes";

    list->ToTop();
    finger.Drag("List", {0, -200}, 0.1f);
    ui.stage.Advance(engine::Seconds(1));
    EXPECT_EQ(Seen(1), "0 1 2 3 4 5") << "nothing lies above the first row";
    // Three rows take 180, or 60 on average, so this lands near record 5000. The rows in between
    // must not be made on the way.
    scroll->content->position.y = 60 * 5'000;  // as after a very strong swipe
    EXPECT_GT(std::stoi(Seen(1)), 4'900);
    EXPECT_LT(rows->made.size(), 60u);
}

TEST_F(InfiniteListTest, ShortAndEmptyDataCanBeShownAndReplaced) {
    auto* list = Add<HorizontalInfiniteController>({0, 0.5f});
    const auto rows = std::make_shared<Numbers>(3);
    list->SetAdapter(rows);
    list->Initiate(1);
    finger.Drag("List", {-100, 0}, 0.1f);
    // 50 + 50 + 80 = 180 is less than the window's width of 200. The fourth row added below
    // reaches from 180 to 230, so it is visible in part.
    EXPECT_EQ(Seen(0), "0 1 2") << "all fit: nothing scrolls";

    rows->count = 4;
    list->Invalidate();
    EXPECT_EQ(Seen(0), "0 1 2 3");
    list->SetAdapter(std::make_shared<Numbers>(0));
    EXPECT_EQ(Seen(0), "") << "the old rows are removed";
    EXPECT_FALSE(list->ForceAddNext());
    list->SetAdapter(std::make_shared<Numbers>(500));
    EXPECT_EQ(Seen(0), "0 1 2 3");
}

}  // namespace
}  // namespace framework
