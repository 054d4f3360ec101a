/*
 * Shows numbered records in scrolling lists and reads the visible numbers back from the screen.
 * Open writes a row template and a scene to the test's own content folder, starts the app and
 * finds the list. Show hands the list the numbers from 1 up and lets frames pass, and Seen
 * collects what is visible. Calling Open again replaces the app, so `rows` and other objects found
 * before it must not be used afterwards.
 */
#include <numeric>
#include <optional>

#include "engine/assets/Assets.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "engine/widgets/ScrollView.h"
#include "framework/uikit/Rows.h"
#include "tests/framework/started/OwnContent.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

using engine::Object;

// `written` is set in OnCreate alone, so Show needs a row that has been created. A list that fills
// its rows too early fails here.
class NumberRow : public engine::Component {
public:
    void Describe(engine::Archive& archive) override { archive.Needs("title", title); }
    void OnCreate() override { written = title; }
    void Show(int number) { written->text = std::to_string(number); }
    engine::Ref<engine::Text> title, written;
};

class SlowRow : public NumberRow {
public:
    // Not virtual: it hides NumberRow::Show, and is chosen through the row type given to
    // rows->Show. Stopping the earlier load keeps a reused row from getting its former number a
    // frame later.
    void Show(int number) {
        written->text.clear();
        loading.Stop();
        loading = Start(Load(number));
    }

private:
    engine::Task<> Load(int number) {
        co_await engine::NextFrame();
        NumberRow::Show(number);
    }
    engine::TaskHandle loading;
};

class Message : public engine::Component {
public:
    void Describe(engine::Archive& archive) override { archive.Needs("title", title); }
    // More lines make a taller row; 1 or less gives a single line.
    void Show(int lines) {
        title->text = "1";
        while (--lines > 0)
            title->text += "\n1";
    }
    engine::Ref<engine::Text> title;
};

class RowsTest : public testing::Test {
public:
    static void SetUpTestSuite() {
        app::RegisterClasses();
        engine::Classes::Get().Add<NumberRow, SlowRow, Message>();
    }
    RowsTest() { Open("kit/VerticalList", R"({"template": "kit/Row", "components": [{"type": "NumberRow"}]})"); }
    void Open(const std::string& list, const char* row) {
        stage.reset();
        content.Write("templates/row.json", row);
        content.Write("scenes/Lists.json", R"({"objects": [{"name": "Top", "template": "common/Canvas", "children": [
            {"name": "List", "template": ")" + list +
                                               R"(", "children": [{"name": "View", "children": [{"name": "Content",
                "components": [{"type": "Rows"}], "children": [{"name": "A", "template": "row"}, {"name": "B", "template": "row"}]}]}]}]}]})");
        stage.emplace(engine::AppOptions{.scene = "Lists", .content = content.Path()});
        stage->Frames(2);
        rows = engine::Scenes::Get().Find<Rows>();
    }
    void Show(int count) {
        std::vector<int> numbers(count);
        std::iota(numbers.begin(), numbers.end(), 1);
        rows->Show<NumberRow>(numbers);
        stage->Frames(3);
    }
    // Rows with empty text are left out, so a slow row that has not loaded yet leaves a gap in the
    // numbers.
    std::vector<int> Seen() const {
        std::vector<int> seen;
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage->app))
            if (widget.path.ends_with("/Title") && !widget.text.empty() &&
                widget.path.find("Button") == std::string::npos)
                seen.push_back(std::stoi(widget.text));
        return seen;
    }

    // Declared before `stage`, so that the folder is destroyed after the app that uses it.
    OwnContent content;
    std::optional<engine::Stage> stage;
    Rows* rows = nullptr;
};

TEST_F(RowsTest, OnlyVisibleRowsOfALongListExist) {
    Show(10'000);
    EXPECT_LT(rows->Owner()->Children().size(), 15u);
    EXPECT_EQ(Seen().front(), 1);

    auto& view = *rows->Owner()->GetAbove<engine::ScrollView>();
    // Long jumps are mixed with steps of about one row (0.7 to 0.6999) and two rows (0 to 0.0002),
    // where most rows can stay as they are.
    for (const float place : {0.7f, 0.6999f, 0.0f, 0.0002f, 1.0f}) {
        view.SetNormalized({0, place});
        stage->Frames(3);
        const std::vector<int> seen = Seen();
        ASSERT_GE(seen.size(), 7u) << place;
        for (std::size_t i = 1; i < seen.size(); ++i)
            EXPECT_EQ(seen[i], seen[0] + static_cast<int>(i)) << place;
        // Place 1 is the top, and about 7.5 rows fit into the view, so 9992.5 rows can scroll
        // past. At 0.7 the first number is about 0.3 * 9992.5 + 1 = 2998.75, at 0.6999 one more.
        EXPECT_NEAR(seen[0], (1 - place) * (10'000 - 7.5f) + 1, 1.1f) << place;
    }

    std::size_t pressed = 0;
    rows->onPress.Connect(rows, [&](std::size_t at) { pressed = at; });
    view.SetNormalized({0, 0.5f});
    stage->Frames(3);
    const int second = Seen()[2];
    engine::Finger(*stage->app).Tap("Button[2]");
    EXPECT_NEAR(static_cast<int>(pressed) + 1, second, 1);

    Show(3);
    EXPECT_EQ(Seen(), (std::vector{1, 2, 3}));
    Show(0);
    EXPECT_TRUE(Seen().empty());
    Show(100);
    EXPECT_EQ(Seen().front(), 1) << "a list that was empty begins at the top";
}

// Parts of a screen are destroyed or switched off while their list still scrolls and gets new records. Rows that were
// never created must not be filled, and the new records must be visible when the part is switched on again.
TEST_F(RowsTest, MayBeDestroyedOrDeactivatedAtAnyMoment) {
    for (const char* part : {"Top", "Top/List", "Top/List/View", "Top/List/View/Content"})
        // How many records the list has before the part is destroyed or switched off.
        for (const int count : {0, 100}) {
            SCOPED_TRACE(std::string(part) + ", " + std::to_string(count));
            const auto move = [&] { rows->Owner()->GetAbove<engine::ScrollView>()->content->position.y += 300; };
            Open("kit/VerticalList", R"({"template": "kit/Row", "components": [{"type": "NumberRow"}]})");
            Show(count);
            Object* object = engine::Scenes::Get().FindObject(part);
            move();
            object->SetActive(false);
            Show(200);
            move();
            stage->Frames();
            EXPECT_TRUE(Seen().empty());
            object->SetActive(true);
            stage->Frames(2);
            ASSERT_FALSE(Seen().empty());
            // The list that was empty starts at its first row in spite of the moves. The other one
            // keeps its place: two moves of 300 put six rows above the view.
            EXPECT_EQ(Seen().front(), count == 0 ? 1 : 7);

            move();
            // No text is expected after this. Show and its three frames just have to run through
            // while the part goes away.
            engine::Destroy(object);
            Show(300);
        }
}

TEST_F(RowsTest, SlowRowsAreShownAfterAJump) {
    Open("kit/VerticalList", R"({"template": "kit/Row", "components": [{"type": "SlowRow"}]})");
    std::vector<int> numbers(100);
    std::iota(numbers.begin(), numbers.end(), 1);
    rows->Show<SlowRow>(numbers);
    for (const float place : {1.0f, 0.5f, 0.0f}) {
        rows->Owner()->GetAbove<engine::ScrollView>()->SetNormalized({0, place});
        // Enough frames for the rows to be placed and for their loads, which wait one frame.
        stage->Frames(5);
        const std::vector<int> seen = Seen();
        ASSERT_GE(seen.size(), 7u) << place;
        // Numbers 1 to 8 give 8 - 1 + 1 = 8 rows. A blank row between them would make the count
        // smaller than the span.
        EXPECT_EQ(seen.back() - seen.front() + 1, std::ssize(seen)) << place;
    }
}

TEST_F(RowsTest, EveryKindOfListRecycles) {
    // `place` is the far end of the list: y = 0 is the bottom of the grid, x = 1 the right end of
    // the horizontal list. There the last 28 and the last 19 records are in view.
    const struct {
        const char *list, *row;
        engine::Vec2 place;
        int first, last;
    } cases[] = {
        {"kit/GridList",
         R"({"template": "kit/SmallCard", "components": [{"type": "NumberRow"}],
            "children": [{"name": "Title", "template": "kit/Title"}]})",
         {0, 0},
         973,
         1000},
        {"kit/HorizontalList",
         R"({"template": "kit/SmallCard", "components": [{"type": "NumberRow"}],
            "children": [{"name": "Title", "template": "kit/Title"}]})",
         {1, 1},
         982,
         1000},
    };
    for (const auto& c : cases) {
        Open(c.list, c.row);
        Show(1000);
        EXPECT_EQ(Seen().front(), 1) << c.list;
        rows->Owner()->GetAbove<engine::ScrollView>()->SetNormalized(c.place);
        stage->Frames(3);
        EXPECT_EQ(Seen().front(), c.first) << c.list;
        EXPECT_EQ(Seen().back(), c.last) << c.list;
        EXPECT_LT(rows->Owner()->GetBelow<NumberRow>().size(), 80u) << c.list;
    }

    Open("kit/CentredList", cases[1].row);
    Show(3);
    EXPECT_NEAR(rows->Owner()->Children()[1]->Position().x, 1334 / 2, 40) << "a few stand in the middle";

    Open("kit/VerticalList",
         R"({"components": [{"type": "UiRect"}, {"type": "LineLayout", "vertical": true, "spreadWidth": true},
        {"type": "SizeFitter", "height": "Preferred"}, {"type": "Message"}],
        "children": [{"name": "Title", "template": "kit/Text"}]})");
    rows->Show<Message>(std::vector<int>{1, 5, 2, 9, 3});
    stage->Frames(3);
    float at = 0;
    for (const Object* row : rows->Owner()->Children()) {
        const auto corners = engine::UiRect::Of(*row)->Corners();
        // Corner 0 is the lower left and corner 1 the upper left, with y growing upwards. The gap
        // is thus the lower edge of the previous row less the upper edge of this one. The first
        // row has none before it and is skipped.
        if (at != 0)
            EXPECT_NEAR(at - corners[1].y, 8, 0.1f) << "the layout's spacing, whatever their heights";
        at = corners[0].y;
    }
}

}  // namespace
}  // namespace framework
