/*
 * Opens the game's windows and checks that they can be left, then builds a small shop screen to
 * see that the parts fit together. The shop's classes are registered and its templates written
 * before the app starts, because the content refers to them by name. WareRow ties a price to a
 * purchase, Bakery lists the wares and counts those within reach, and the village button shows
 * that count as a badge. Gold and purchases are kept in global controllers, so they outlast the
 * window.
 */
#include <algorithm>
#include <filesystem>
#include <optional>

#include "engine/assets/Assets.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/AlertController.h"
#include "framework/uikit/HasNews.h"
#include "framework/uikit/Rows.h"
#include "framework/uikit/Window.h"
#include "game/goods/MetaMoneyController.h"
#include "game/progress/Saves.h"
#include "game/ui/kit/PriceButton.h"
#include "tests/framework/started/OwnContent.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

class WindowTest : public StartedGame {};

// Finds the screens with a close button by their files, so new ones are tested, too. Alerts are left out, because they
// need a caller.
TEST_F(WindowTest, EveryScreenOpensAndCloses) {
    const std::filesystem::path screens = "content/templates/screens";
    int opened = 0;
    for (const auto& file : std::filesystem::recursive_directory_iterator(screens)) {
        if (file.path().extension() != ".json")
            continue;
        // The path below `screens` without its extension:
        // content/templates/screens/live/Energy.json becomes "live/Energy", the form that
        // Window::Open takes.
        const std::string name = file.path().lexically_relative(screens).replace_extension().string();
        const auto screen = engine::Assets::Get().LoadNow<engine::Template>("templates/screens/" + name);
        const auto* view = screen->Root().Get<Window>();
        const bool canBeLeft = view && view->closeButton && view->closeButton->Owner()->IsActiveSelf();
        if (!canBeLeft || screen->Root().Get<AlertController>())
            continue;
        SCOPED_TRACE(name);
        // The reference turns false once the window is destroyed, which is how the test notices
        // that it has closed.
        engine::Ref<engine::Object> window = &Window::Open(name);
        stage.Advance(engine::Seconds(0.5f));
        ASSERT_TRUE(window);
        for (int i = 0; i < 3 && window; ++i)  // some screens have a second page
            PressBack();
        EXPECT_FALSE(window) << "the back key must lead out of it";
        ++opened;
    }
    // Without this, the test would also pass if the filters above let no screen through.
    EXPECT_GT(opened, 0);
}

TEST_F(WindowTest, ATapBesideAnAlertClosesIt) {
    for (const char* name : {"live/SkipStage", "live/ResetQuests", "live/ArenaBadge", "live/ArenaTopBadge",
                             "live/LeagueUp", "live/LeagueDown", "live/SeasonOver", "live/Energy", "common/ClanPush"})
        for (const bool isTouched : {true, false}) {
            SCOPED_TRACE(name);
            const engine::Ref<engine::Object> window = &Window::Open(name);
            engine::DestroyNow(window->Get<AlertController>());  // it only works if the game opens the alert
            stage.Advance(engine::Seconds(0.5f));
            engine::Finger finger(*stage.app);
            // A tap on the alert itself must leave it open. Otherwise the next step would prove
            // nothing about a tap beside it.
            finger.Tap(window->name + "/Panel/Ribbon");
            stage.Advance(engine::Seconds(0.5f));
            ASSERT_TRUE(window);
            if (isTouched) {
                finger.Press({10, 10});
                finger.Release();
            } else {
                finger.Key("Back");
            }
            stage.Advance(engine::Seconds(1));
            EXPECT_FALSE(window) << (isTouched ? "a touch" : "the back key");
        }
}

// A screen as a developer would add it: two classes, two templates, and one line for its button.
struct Ware {
    std::string name;
    int price;
};
// The test relies on the order and the prices: 70 gold pays for either of the first two but not
// for the third, and index 1 is the cake.
static const std::vector<Ware> wares{{"Bread", 10}, {"Cake", 50}, {"Feast", 5000}};

class WareRow : public engine::Component {
public:
    void Describe(engine::Archive& archive) override { archive.Needs("title", title).Needs("buy", buy); }
    void Show(const Ware& ware) {
        title->text = ware.name;
        // The ware is captured by value, because the callback runs on a purchase, after Show has
        // returned.
        buy->offer = {{{&game::MetaMoneyController::Get(), ware.price}}, "", [ware] {
                          game::Saves::Get().PutBoolean(ware.name, true);
                      }};
    }
    engine::Ref<engine::Text> title;
    engine::Ref<game::PriceButton> buy;
};

class Bakery : public engine::Component, public HasNews {
public:
    void Describe(engine::Archive& archive) override { archive.Needs("wares", list); }
    void OnStart() override { list->Show<WareRow>(wares); }
    // Reads the wares, the gold and the saves but not `list`, so it gives an answer before the
    // bakery has been opened, when the badge already needs one. A ware that was bought no longer
    // counts.
    int News() const override {
        return static_cast<int>(std::count_if(wares.begin(), wares.end(), [](const Ware& ware) {
            return game::MetaMoneyController::Get().DirectValue() >= ware.price &&
                   !game::Saves::Get().GetBoolean(ware.name);
        }));
    }
    engine::Ref<Rows> list;
};

class NewScreenTest : public testing::Test {
public:
    NewScreenTest() {
        app::RegisterClasses();
        engine::Classes::Get().Add<Bakery, WareRow>();
        content.Write("templates/screens/bakery/Ware.json",
                      R"({"name": "Ware", "template": "kit/Row", "components": [{"type": "WareRow"}],
            "children": [{"name": "End", "children": [{"name": "Button", "active": false}, {"name": "Buy", "template": "kit/PriceButton"}]}]})");
        content.Write("templates/screens/bakery/Bakery.json",
                      R"({"name": "Bakery", "template": "kit/Window", "components": [{"type": "Bakery"}],
            "children": [{"name": "Panel", "children": [{"name": "Content", "children": [{"name": "Wares", "template": "kit/VerticalList",
                "children": [{"name": "View", "children": [{"name": "Content", "components": [{"type": "Rows"}],
                    "children": [{"name": "Sample", "template": "screens/bakery/Ware"}]}]}]}]}]}]})");
        content.Write("scenes/Village.json",
                      R"({"objects": [{"name": "Village", "template": "common/Canvas", "children": [
            {"name": "Bakery", "template": "kit/IconButton", "components": [{"type": "OpensWindow", "window": "bakery/Bakery"}]}]}]})");
        stage.emplace(engine::AppOptions{.scene = "Village", .content = content.Path()});
        // The gold arrives after the app has started, so the badge has to be up to date once this
        // wait is over.
        game::MetaMoneyController::Get().Add(70);
        stage->Advance(engine::Seconds(1.5f));
    }
    void Tap(std::string_view path) {
        engine::Finger(*stage->app).Tap(path);
        stage->Advance(engine::Seconds(1.5f));
    }
    std::string TextOf(std::string_view end) const { return StartedGame::TextOf(*stage, end); }

    // Members are destroyed in reverse order, so the app ends before the content it was started
    // with.
    OwnContent content;
    std::optional<engine::Stage> stage;
};

TEST_F(NewScreenTest, ANewScreenCanShowAListPricesAndABadge) {
    EXPECT_EQ(TextOf("Badge/Amount"), "2") << "bread and cake can be paid for";
    Tap("Bakery");
    EXPECT_EQ(engine::Finger(*stage->app).Find("Ware/Title[1]").text, "Cake");

    // The feast costs 5000 and only 70 are there, so 4930 are missing. This attempt must take
    // nothing: the cake then leaves 70 - 50 = 20.
    Tap("Buy[2]");
    EXPECT_EQ(TextOf("Hint/Text"), "Need 4.93K more gold");
    Tap("Buy[1]");
    EXPECT_EQ(game::MetaMoneyController::Get().DirectValue(), 20);
    EXPECT_TRUE(game::Saves::Get().GetBoolean("Cake"));

    Tap("Close");
    EXPECT_EQ(TextOf("Ware/Title"), "");
    // With 20 gold the bread is still within reach, the cake is owned and the feast is too dear,
    // so one ware is left to announce.
    EXPECT_EQ(TextOf("Badge/Amount"), "1");
}

}  // namespace
}  // namespace framework
