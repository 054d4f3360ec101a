#include <numeric>
#include <optional>

#include "engine/assets/Assets.h"
#include "engine/canvas/Text.h"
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

class NumberRow : public engine::Component {
public:
    void Describe(engine::Archive& archive) override { archive.Needs("title", title); }
    void Show(int number) { title->text = std::to_string(number); }
    engine::Ref<engine::Text> title;
};

class RowsTest : public testing::Test {
public:
    static void SetUpTestSuite() {
        app::RegisterClasses();
        engine::Classes::Get().Add<NumberRow>("NumberRow");
    }
    RowsTest() {
        content.Write("templates/row.json", R"({"template": "kit/Row", "components": [{"type": "NumberRow"}]})");
        content.Write("scenes/Lists.json", R"({"objects": [{"name": "Top", "template": "common/Canvas", "children": [
            {"name": "List", "template": "kit/VerticalList", "children": [{"name": "View", "children": [{"name": "Content",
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
    // The numbers that a player reads from the top down, "3 4 5".
    std::vector<int> Seen() const {
        std::vector<int> seen;
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage->app))
            if (widget.path.ends_with("/Title") && !widget.text.empty() &&
                widget.path.find("Button") == std::string::npos)
                seen.push_back(std::stoi(widget.text));
        return seen;
    }

    OwnContent content;
    std::optional<engine::Stage> stage;
    Rows* rows = nullptr;
};

TEST_F(RowsTest, OfALongListOnlyWhatIsInSightExists) {
    Show(10'000);
    EXPECT_LT(rows->Owner()->Children().size(), 15u);
    EXPECT_EQ(Seen().front(), 1);

    auto& view = *rows->Owner()->GetAbove<engine::ScrollView>();
    for (const float place : {0.7f, 0.6999f, 0.0f, 0.0002f, 1.0f}) {  // far, near, to the end, a little back, home
        view.SetNormalized({0, place});
        stage->Frames(3);
        const std::vector<int> seen = Seen();
        ASSERT_GE(seen.size(), 7u) << place;
        for (std::size_t i = 1; i < seen.size(); ++i)
            EXPECT_EQ(seen[i], seen[0] + static_cast<int>(i)) << place;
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
}

}  // namespace
}  // namespace framework
