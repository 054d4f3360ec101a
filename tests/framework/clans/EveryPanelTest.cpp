#include <functional>

#include "engine/assets/Assets.h"
#include "framework/clans/chat/world/GlobalChat.h"
#include "framework/screens/FragmentsSystem.h"
#include "tests/framework/clans/InClans.h"

namespace framework {
namespace {

class EveryPanelTest : public InClans, public testing::WithParamInterface<engine::Json> {
public:
    static void Answer(const engine::Json& way) {
        for (const char* name : {"clans", "game", "referrals"}) {
            services::LocalService& service = services::Local(name);
            for (const auto& [path, blank] : service.Blanks())
                service.script.Next(path, way, 0);
        }
    }
    std::string Title() const { return TextOf("Clans/TopStrip/Title"); }
    static FragmentsSystem& Pages() { return *Screens().ClanPanels.OpenedPanels().front()->FragmentsSystem(); }
};

TEST_P(EveryPanelTest, OpensAtOnceAndClosesEvenIfTheServiceFails) {
    Join(ClanRole::Administrator);
    Core().Modules.Get<GlobalChat>()->SetIntroduced();
    const auto tab = [this](const char* name) {
        return [this, name] { engine::Finger(*stage.app).Tap(std::string("Side/") + name); };
    };
    const struct {
        std::string title;
        std::function<void()> open;
    } panels[] = {{"Your clan", tab("Clan")},
                  {"World chat", tab("World")},
                  {"Leaderboards", tab("Tops")},
                  {"Invite friends", tab("Friends")},
                  {"You", tab("Player")},
                  {"Clan battle", tab("BattleCard")},
                  {"Your badges", [] { Pages().ShowPlayerBadges(); }},
                  {"Edit the clan", [] { Pages().ShowClanEdit(Core().State.OwnClan()); }},
                  {"Ask the clan", [] { Pages().ShowResourceRequests(); }},
                  {"Gifts", [] { Pages().ShowResourceTake(); }},
                  {"Help", [] { Pages().ShowSupport(); }},
                  {"Our games", [] { Pages().ShowGames(); }}};
    OpenClans();
    Wait(2);
    Answer(GetParam());
    for (const auto& one : panels) {
        SCOPED_TRACE(one.title);
        one.open();
        stage.Advance(engine::Seconds(0.1f));
        EXPECT_EQ(Title(), one.title);
        Wait(0.4f);
        PressBack();
        EXPECT_EQ(Title(), "Clan chat");
    }
    PressBack();
    EXPECT_FALSE(Screens().IsClansShowed());
    Wait(5);  // late answers may arrive after the panel was closed
}

const engine::Json slow = {{"$delay", 3}}, failing = {{"$status", 500}}, silent = "silent";
INSTANTIATE_TEST_SUITE_P(Services, EveryPanelTest, testing::Values(slow, failing, silent));

// A game may leave out any module of the clans.
class FewerModulesTest : public InClans {
public:
    void SetUp() override {
        config = engine::Assets::Get().LoadNow<ClansConfiguration>("records/Clans");
        const_cast<ClansConfiguration&>(*config).modulesConfig = {};
        InClans::SetUp();
    }

    std::shared_ptr<const ClansConfiguration> config;
};

TEST_F(FewerModulesTest, MissingModulesHaveNoTabsOrPages) {
    Join(ClanRole::Administrator);
    Talk(5);
    OpenClans();
    std::string tabs;
    for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
        if (widget.kind == "Toggle")
            tabs += widget.path.substr(widget.path.rfind('/') + 1) + " ";
    EXPECT_EQ(tabs, "Clan Chat Tops Friends Player ");
    Screens().OpenGlobalChat();
    Pages().ShowBattleEvent();
    Wait();
    EXPECT_EQ(Screens().ClanPanels.OpenedPanels().size(), 1u);
    EXPECT_EQ(TextOf("Clans/TopStrip/Title"), "Clan chat");
    for (const char* tab : {"Clan", "Tops", "Friends", "Player"}) {
        Tap(std::string("Side/") + tab);
        Wait();
        Keep(std::string("fewer_") + tab);
    }
    PressBack();
    Keep("fewer_chat");
    Tap("Bar/Idle/Write");
    engine::Finger(*stage.app).Type("Hello!");
    engine::Finger(*stage.app).Key("Enter");
    Wait();
    EXPECT_TRUE(Sees("Hello!"));
}

}  // namespace
}  // namespace framework
