#include <optional>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/LayoutItem.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/ScreenKeyboard.h"
#include "framework/clans/panels/CloseKeyboardButtons.h"
#include "framework/clans/panels/widgets/BottomPanelController.h"
#include "framework/clans/panels/widgets/ClanBlockMarkController.h"
#include "framework/clans/panels/widgets/ClanRequestController.h"
#include "framework/clans/panels/widgets/EdgeAnchoredMark.h"
#include "framework/clans/panels/widgets/HintController.h"
#include "framework/clans/panels/widgets/NewMessagesLineAnimator.h"
#include "framework/clans/panels/widgets/ProfileIconView.h"
#include "framework/clans/panels/widgets/RollableItem.h"
#include "framework/clans/panels/widgets/SimpleContentRolldown.h"
#include "tests/framework/started/OwnContent.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

using engine::UiRect;

class ClanWidgetsTest : public testing::Test {
public:
    static void SetUpTestSuite() { app::RegisterClasses(); }
    template <class T>
    T& Open(const std::string& components, const std::string& children = "") {
        content.Write("scenes/Widget.json", R"({"objects": [{"name": "Top", "template": "common/Canvas", "children": [
            {"name": "It", "components": [{"type": "UiRect", "sizeDelta": [400, 300]}, )" +
                                                components + R"(], "children": [)" + children + "]}]}]}");
        stage.emplace(engine::AppOptions{.scene = "Widget", .content = content.Path()});
        stage->Frames(2);
        return *engine::Scenes::Get().Find<T>();
    }
    void Wait(float seconds) { stage->Advance(engine::Seconds(seconds)); }
    static engine::Object& Part(const std::string& path) {
        return *engine::Scenes::Get().Active()->Roots().front()->Child(path);
    }
    static UiRect& RectOf(const std::string& name) { return *UiRect::Of(Part(name)); }

    OwnContent content;
    std::optional<engine::Stage> stage;
};

TEST_F(ClanWidgetsTest, ThePlateMovesAsideForRequestsToJoin) {
    auto& requests = Open<ClanRequestController>(
        R"({"type": "ClanRequestController", "clanInfoRect": "Top/It/Info", "buttonHorizontalShift": 60})",
        R"({"name": "Info", "components": [{"type": "UiRect"}]},
           {"name": "Back", "components": [{"type": "UiRect"}, {"type": "Image"}]},
           {"name": "Light", "components": [{"type": "UiRect"}, {"type": "Image"}]},
           {"name": "Amount", "template": "kit/Text"})");
    const struct {
        int count;
        bool isModerator;
        float place;
        std::string amount;
    } cases[] = {{3, false, 0, ""}, {3, true, -60, "3"}, {5, true, -60, "5"}, {0, false, -60, "0"}, {-5, true, 0, ""}};
    for (const auto& one : cases) {
        requests.SetRequests(one.count, one.isModerator);
        Wait(1);
        EXPECT_EQ(RectOf("It/Info").position.x, one.place) << one.count;
        EXPECT_EQ(Part("It/Amount").Get<engine::Text>()->text, one.amount) << one.count;
    }
}

TEST_F(ClanWidgetsTest, ABlockUnrollsToItsContentAndRollsUpAgain) {
    auto& block = Open<RollableItem>(
        R"({"type": "LayoutItem"}, {"type": "RollableItem", "unrolledHeight": 40, "switchButton": true})",
        R"({"name": "Content", "components": [{"type": "UiRect"}, {"type": "LineLayout", "vertical": true}], "children": [
               {"name": "A", "components": [{"type": "UiRect"}, {"type": "LayoutItem", "preferredHeight": 180}]}]},
           {"name": "RollDown", "template": "kit/PictureButton", "components": [{"type": "CanvasGroup"}]},
           {"name": "RollUp", "template": "kit/PictureButton", "active": false})");
    const auto height = [] { return Part("It").Get<engine::LayoutItem>()->minHeight; };
    block.SetRollup(true, false);
    Wait(1);
    EXPECT_EQ(height(), -1) << "it is rolled up already";
    block.SetRollup(false, false);
    Wait(1);
    EXPECT_EQ(height(), 180);
    EXPECT_FALSE(Part("It/RollDown").IsActive());
    EXPECT_TRUE(Part("It/RollUp").IsActive());
    engine::Finger(*stage->app).Tap("It/RollUp");
    Wait(1);
    EXPECT_EQ(height(), 40);
    EXPECT_TRUE(block.IsRolledUp());
    EXPECT_TRUE(Part("It/RollDown").IsActive());
}

TEST_F(ClanWidgetsTest, ATextOpensOnceThoughItWasTouchedTwice) {
    auto& text = Open<SimpleContentRolldown>(
        R"({"type": "LayoutItem", "minHeight": 50, "preferredHeight": 50}, {"type": "SimpleContentRolldown", "layoutElement": "Top/It"})",
        R"({"name": "Content", "components": [{"type": "UiRect", "sizeDelta": [400, 200]}, {"type": "CanvasGroup"}]})");
    const auto height = [] { return Part("It").Get<engine::LayoutItem>()->preferredHeight; };
    std::string ends;
    text.OnRollEnds.Connect(&text, [&](bool isOpen) { ends += isOpen ? "open " : "closed "; });
    text.ToggleRoll(false);
    text.ToggleRoll(false);
    Wait(1);
    EXPECT_EQ(height(), 200);
    text.ToggleRoll(false);
    Wait(0.1f);
    text.ToggleRoll(true);
    EXPECT_EQ(height(), 200) << "at once, whatever was on its way";
    text.ToggleRoll(true);
    EXPECT_EQ(height(), 50);
    Wait(1);
    EXPECT_EQ(ends, "open open closed ");
}

TEST_F(ClanWidgetsTest, TheNewsRunInAnEndlessLine) {
    Open<NewMessagesLineAnimator>(
        R"({"type": "NewMessagesLineAnimator"})",
        R"({"name": "Item", "active": false, "components": [{"type": "UiRect", "sizeDelta": [50, 20]}, {"type": "NewMessageLineItem"}]})");
    const auto places = [] {
        std::vector<float> found;
        for (const engine::Object* item : Part("It").Children())
            if (item->IsActive())
                found.push_back(UiRect::Of(*item)->position.x);
        return found;
    };
    std::vector<float> now = places();
    ASSERT_EQ(now.size(), 6u);
    for (std::size_t i = 1; i < now.size(); ++i)
        EXPECT_NEAR(now[i] - now[i - 1], 62, 0.01f);
    Wait(4.6f);  // the first item has left the line, which is 400 wide
    now = places();
    EXPECT_NEAR(now.front() - now.back(), 62, 0.01f) << "and follows the last";
}

TEST_F(ClanWidgetsTest, AHintExplainsASwitchAndDisappears) {
    auto& hint = Open<HintController>(
        R"({"type": "HintController"})",
        R"({"name": "Hint", "active": false, "components": [{"type": "UiRect"}, {"type": "CanvasGroup"}], "children": [
               {"name": "Title", "template": "kit/Text"}]})");
    const auto text = [] { return Part("It/Hint/Title").Get<engine::Text>()->text; };
    hint.ShowHint(true, "CLANS", "FRIENDS");
    EXPECT_EQ(text(), "Friends") << "by itself it says what a touch would do";
    Wait(1.5f);
    hint.ShowHint(false, "CLANS", "FRIENDS");
    EXPECT_EQ(text(), "Clans");
    Wait(1.5f);
    EXPECT_TRUE(Part("It/Hint").IsActive()) << "each stays for its own time";
    Wait(1.5f);
    EXPECT_FALSE(Part("It/Hint").IsActive());
}

TEST_F(ClanWidgetsTest, AMarkMovesBeyondItsEdgeToHide) {
    auto& mark = Open<EdgeAnchoredMark>(R"({"type": "EdgeAnchoredMark"})");
    std::vector<bool> seen;
    float shown = 1;
    mark.OnObjectToggle.Connect(&mark, [&](bool on) { seen.push_back(on); });
    mark.OnAnimationUpdate.Connect(&mark, [&](float share) { shown = share; });
    mark.Hide(false);
    mark.Hide(false);
    Wait(0.5f);
    EXPECT_EQ(RectOf("It").position.y, -300);
    EXPECT_EQ(shown, 0);
    mark.Show(true);
    stage->Frames(1);
    EXPECT_EQ(RectOf("It").position.y, 0);
    EXPECT_EQ(shown, 1);
    EXPECT_EQ(seen, (std::vector{false, true}));
    stage.reset();  // destroying the stage toggles the mark again, so "seen" must still exist
}

TEST_F(ClanWidgetsTest, APanelFromBelowIsClosedOnce) {
    auto& panel = Open<BottomPanelController>(
        R"({"type": "BottomPanelController"})",
        R"({"name": "Panel", "components": [{"type": "UiRect", "sizeDelta": [400, 300]}, {"type": "CanvasGroup"}]})");
    int closed = 0;
    EXPECT_EQ(RectOf("It/Panel").position.y, -300);
    panel.ClosePanel();
    panel.OpenPanel([&] { ++closed; });
    panel.OpenPanel([&] { closed += 10; });
    Wait(0.5f);
    EXPECT_EQ(RectOf("It/Panel").position.y, 0);
    panel.ClosePanel();
    panel.ClosePanel();
    Wait(0.5f);
    EXPECT_EQ(closed, 1);
    EXPECT_FALSE(Part("It").IsActive());
}

TEST_F(ClanWidgetsTest, ABlockOfThePlateFoldsByItsOwnWidth) {
    auto& fold = Open<ClanPlateDataFoldController>(R"({"type": "ClanPlateDataFoldController"})");
    const struct { float share, place; } cases[] = {{0.5f, 200}, {1.5f, 400}, {-1, 0}, {1, 400}};
    for (const auto& one : cases) {
        fold.MoveToOrigin(one.share);
        EXPECT_EQ(RectOf("It").position.x, one.place);
    }
    fold.ResetToStart();
    Wait(0.5f);
    EXPECT_EQ(RectOf("It").position.x, 0);
}

TEST_F(ClanWidgetsTest, AnOpenKeyboardHasItsOwnCloseButton) {
    Open<FixedCloseKeyboardButton>(R"({"type": "FixedCloseKeyboardButton"})",
                                   R"({"name": "CloseKeyboard", "template": "kit/PictureButton", "active": false},
           {"name": "Close", "template": "kit/PictureButton"})");
    auto& keyboard = engine::ScreenKeyboard::Get();
    keyboard.supported = true;
    for (const bool opens : {true, false}) {
        keyboard.visible = opens;
        stage->Frames(2);
        EXPECT_EQ(Part("It/CloseKeyboard").IsActive(), opens);
        EXPECT_EQ(Part("It/Close").IsActive(), !opens);
    }
}

TEST_F(ClanWidgetsTest, AFloatingButtonFollowsTheKeyboard) {
    auto& button = Open<FloatingCloseKeyboardButton>(
        R"({"type": "FloatingCloseKeyboardButton"})",
        R"({"name": "Container", "components": [{"type": "UiRect", "sizeDelta": [60, 60]}]})");
    button.UpdatePosition(0);
    EXPECT_FALSE(Part("It").IsActive());
    button.UpdatePosition(100);
    Wait(0.1f);
    EXPECT_FALSE(Part("It").IsActive()) << "the content is still on its way";
    Wait(0.3f);
    EXPECT_TRUE(Part("It").IsActive());
    EXPECT_EQ(RectOf("It/Container").position.y, -100);
    button.UpdatePosition(0);
    EXPECT_FALSE(Part("It").IsActive());
}

TEST_F(ClanWidgetsTest, TheProfileIconAlternatesBetweenFaceAndGear) {
    Open<ProfileIconView>(R"({"type": "ProfileIconView"})",
                          R"({"name": "Face", "components": [{"type": "UiRect"}, {"type": "CanvasGroup"}]},
                             {"name": "Gear", "components": [{"type": "UiRect"}, {"type": "CanvasGroup"}]})");
    const auto alpha = [](const char* name) {
        return Part(std::string("It/") + name).Get<engine::CanvasGroup>()->alpha;
    };
    for (const float gear : {0.0f, 1.0f, 0.0f, 1.0f}) {
        Wait(gear == 0 ? 1 : 2);
        EXPECT_EQ(alpha("Gear"), gear);
        EXPECT_EQ(alpha("Face"), 1 - gear);
        if (gear == 1)
            Wait(1);
    }
}

}  // namespace
}  // namespace framework
