#include "engine/base/Classes.h"
#include "engine/objects/Template.h"
#include "engine/widgets/Toggle.h"
#include "framework/clans/ClanMembers.h"
#include "framework/clans/chat/world/GlobalChat.h"
#include "framework/clans/panels/GameSection.h"
#include "framework/clans/panels/LandingClanPanel.h"
#include "framework/clans/panels/LoaderController.h"
#include "framework/screens/FragmentsSystem.h"
#include "tests/framework/clans/InClans.h"

namespace framework {
namespace {

class LandingClanPanelTest : public InClans {
public:
    std::string Title() const { return TextOf("Clans/TopStrip/Title"); }
    bool IsOpen() const { return Screens().IsClansShowed(); }
    void Part(remote::UserStatus how) {
        services::Player own = *Service().players.Find(Core().PlayerId());
        own.clanId = "";
        own.role = 0;
        own.parted = static_cast<int>(how);
        own.partedTitle = "Night Owls";
        own.partedBy = leader.id;
        Service().players.Put(own);
    }
};

TEST_F(LandingClanPanelTest, APlayerWithoutAClanSeesWhyHeHasNone) {
    const struct {
        remote::UserStatus status;
        std::string seen, text;
    } cases[] = {{remote::UserStatus::NoClan, "Newbie/Title", "Better together"},
                 {remote::UserStatus::Left, "Newbie/Title", "Better together"},
                 {remote::UserStatus::Kicked, "Kicked/Title", "Night Owls"},
                 {remote::UserStatus::Kicked, "Kicked/Line/Kicker", leader.nick},
                 {remote::UserStatus::ClanDisbanded, "Disbanded/Title", "Night Owls"}};
    for (const auto& one : cases) {
        Part(one.status);
        OpenClans();
        EXPECT_EQ(TextOf(one.seen), one.text);
        EXPECT_FALSE(TextOf("Buttons/Find/Title").empty());
        Keep("no_clan_" + std::to_string(static_cast<int>(one.status)));
        PressBack();
        EXPECT_FALSE(IsOpen());
    }
}

TEST_F(LandingClanPanelTest, ARequestToJoinCanBeCancelledAndRefreshed) {
    auto home = *Service().clans.Find(id);
    home.IsPublic = false;
    Service().clans.Put(home);
    ASSERT_TRUE(Ended(Core().Members->JoinClan(Ended(Core().GetClan(id)).Result())).Success());
    OpenClans();
    EXPECT_EQ(TextOf("Request/Body/Title"), home.Title);
    EXPECT_TRUE(TextOf("Buttons/Find/Title").empty());
    Tap("Request/Body/Cancel");
    Wait();
    EXPECT_EQ(TextOf("Newbie/Title"), "Better together");

    ASSERT_TRUE(Ended(Core().Members->JoinClan(Ended(Core().GetClan(id)).Result())).Success());
    Wait();
    SetRole(*Service().players.Find(Core().PlayerId()), ClanRole::Member);
    engine::Finger(*stage.app).Drag("NoClan/Request", {0, -300}, 0.5f);
    Keep("request_pulled");
    Wait(2);
    EXPECT_TRUE(Core().State.Is(ClanRole::Member)) << "pulled down, it asks whether he was let in";
    EXPECT_EQ(Title(), "Clan chat");
}

TEST_F(LandingClanPanelTest, EveryPageLeadsBackToTheClanChat) {
    Join(ClanRole::Member);
    OpenClans();
    Keep("home");
    EXPECT_EQ(Title(), "Clan chat");
    Tap("Side/Clan");
    Tap("Side/Chat");
    EXPECT_EQ(Title(), "Clan chat") << "a tab is the way home, too";
    Tap("Side/Clan");
    Keep("clan");
    EXPECT_EQ(Title(), "Your clan");
    PressBack();
    EXPECT_EQ(Title(), "Clan chat");
    for (const auto& [button, title] : {std::pair("Help", "Help"), std::pair("Games", "Our games")}) {
        Tap(std::string("TopStrip/") + button);
        EXPECT_EQ(Title(), title);
        PressBack();
        EXPECT_EQ(Title(), "Clan chat");
    }
    PressBack();
    EXPECT_FALSE(IsOpen());
}

TEST_F(LandingClanPanelTest, CanBeLeftWhileTheServiceIsSlowOrFails) {
    Register(stage);
    Service().script.Next("clan-user/view", {{"$delay", 3}});
    Screens().OpenClans();
    stage.Advance(engine::Seconds(0.1f));
    EXPECT_FALSE(Title().empty()) << "it begins to open at once";
    Wait();
    Keep("busy");
    EXPECT_FALSE(TextOf("Loader/Busy/Title").empty());
    PressBack();
    EXPECT_FALSE(IsOpen());
    Wait(3);

    Service().script.Next("clan-user/view", {{"$status", 500}});
    services::Local("game").script.Next("top/get-timed-top", {{"$status", 500}});
    OpenClans();
    Keep("failed");
    EXPECT_EQ(TextOf("Tops/Place"), "World rank: ?") << "the services have not answered";
    EXPECT_FALSE(TextOf("Error/Message/Text").empty());
    Tap("Error/Message/Button");
    Wait();
    EXPECT_TRUE(TextOf("Error/Message/Text").empty());
    EXPECT_EQ(TextOf("Newbie/Title"), "Better together");
}

TEST_F(LandingClanPanelTest, AnErrorDisappearsWhenTheServiceAnswersAgain) {
    Join(ClanRole::Member);
    Wait(3);
    for (const char* question : {"clan-user/counters", "clan-user/view"})
        Service().script.Next(question, {{"$status", 500}}, 3);
    services::Local("game").script.Next("top/get-timed-top", {{"$status", 500}});
    OpenClans();
    EXPECT_FALSE(TextOf("Error/Message/Text").empty());
    Wait(15);
    EXPECT_EQ(TextOf("Error/Message/Text"), "") << "the message disappears by itself";
    EXPECT_NE(TextOf("Tops/Place"), "World rank: ?");
}

TEST_F(LandingClanPanelTest, AnEmptyPageLoadsWhenTheServiceAnswersAgain) {
    Join(ClanRole::Member);
    OpenClans();
    for (const char* question : {"clan-user/counters", "clan/view"})
        Service().script.Next(question, {{"$status", 500}}, 2);
    Tap("Side/Clan");
    Wait();
    ASSERT_TRUE(Sees("The messenger got lost"));
    Wait(15);
    EXPECT_FALSE(Sees("The messenger got lost"));
    EXPECT_EQ(Title(), "Your clan");
}

TEST_F(LandingClanPanelTest, AKickOrTheEndOfTheClanIsShownOnTheBattlePage) {
    for (const bool isKicked : {true, false}) {
        Join(ClanRole::Member);
        OpenClans();
        Pages().ShowBattleEvent();
        Wait();
        ASSERT_EQ(Title(), "Clan battle");
        if (isKicked)
            Service().members.Kick({{}, Core().PlayerId(), leader.id, id});
        else
            Service().Disband(id);
        Wait(8);
        Keep(isKicked ? "battle_kicked" : "battle_disbanded");
        EXPECT_EQ(Title(), "Clans");
        EXPECT_FALSE(TextOf(isKicked ? "Kicked/Title" : "Disbanded/Title").empty());
        PressBack();
    }
}

TEST_F(LandingClanPanelTest, TheFirstWorldMessagesAreFreeEvenIfTheWelcomeWasClosed) {
    OpenClans();
    Tap("Side/World");
    Wait(2);
    ASSERT_FALSE(TextOf("WorldWelcome/Agree/Title").empty());
    PressBack();
    Wait();
    Tap("Idle/Write");
    EXPECT_EQ(TextOf("Writing/Left/Amount"), "20");
}

TEST_F(LandingClanPanelTest, WorldMessagesThatArriveLateReplaceTheError) {
    Core().Modules.Get<GlobalChat>()->SetIntroduced();
    OpenClans();
    Service().script.Next("chat/read-all", {{"$status", 500}});
    Tap("Side/World");
    Wait();
    EXPECT_FALSE(TextOf("Error/Message/Text").empty());
    Wait(6);
    EXPECT_EQ(TextOf("Error/Message/Text"), "");
    EXPECT_FALSE(TextOf("Column/Bubble/Text").empty());

    Screens().ClanPanels.CurrentPanel()->FragmentsSystem()->ShowClanTop(TopTargetType::Clans, TopType::Local);
    Wait();
    EXPECT_TRUE(TextOf("Column/Bubble/Text").empty()) << "bubbles are hidden behind a page";
    PressBack();
    Wait();
    EXPECT_FALSE(TextOf("Column/Bubble/Text").empty());
}

TEST_F(LandingClanPanelTest, TheLoaderStaysUntilNobodyNeedsIt) {
    OpenClans();
    auto& loader = dynamic_cast<LandingClanPanel*>(Screens().ClanPanels.CurrentPanel())->Loader();
    const engine::Referable first, second;
    loader.Show(&first);
    loader.Show(&second);
    loader.Hide(&first);
    EXPECT_TRUE(loader.IsShowed());
    loader.Hide(&second);
    EXPECT_FALSE(loader.IsShowed());
    loader.ShowAfterDelay(&first, 1);
    loader.Hide(&second);
    Wait(2);
    EXPECT_FALSE(loader.IsShowed()) << "somebody has hidden it before it was due";
}

TEST_F(LandingClanPanelTest, QuickTapsOpenEachPageOnce) {
    Register(stage);
    Join(ClanRole::Member);
    Screens().OpenClans();
    Screens().OpenClans();
    Wait();
    EXPECT_EQ(Screens().ClanPanels.OpenedPanels().size(), 1u);
    engine::Finger(*stage.app).Key("Back");
    stage.Frames(2);
    Screens().OpenClans();
    Wait();
    ASSERT_EQ(Title(), "Clan chat") << "the last word counts, also while the window still goes";

    for (const char* tab : {"World", "Tops", "Clan", "World", "Friends"})
        Find<engine::Toggle>(std::string("Side/") + tab)->SetOn(true);
    Wait();
    EXPECT_EQ(Title(), "Invite friends");
    EXPECT_EQ(Screens().ClanPanels.OpenedPanels().size(), 1u);
    PressBack();
    PressBack();
    EXPECT_FALSE(IsOpen()) << "from a page home, from there to the castle";

    OpenClans();
    Screens().OpenGlobalChat();
    Screens().OpenGlobalChat();
    Wait();
    EXPECT_EQ(Screens().ClanPanels.OpenedPanels().size(), 2u);
}

TEST_F(LandingClanPanelTest, ATabLeadsBackFromAllPagesThatWereOpenedThere) {
    OpenClans();
    const auto isOn = [](const std::string& tab) { return Find<engine::Toggle>("Side/" + tab)->IsOn(); };
    Tap("NoClan/Buttons/Find");
    EXPECT_TRUE(isOn("Tops")) << "however it was opened";
    PressBack();
    EXPECT_TRUE(isOn("NoClan"));
    Tap("NoClan/Buttons/Create");
    EXPECT_EQ(Title(), "Create a clan");
    EXPECT_TRUE(isOn("NoClan"));
    Tap("Side/NoClan");
    EXPECT_EQ(Title(), "Clans");
    Tap("Side/World");
    EXPECT_TRUE(isOn("World"));
    PressBack();
    EXPECT_EQ(TextOf("WorldWelcome/Agree/Title"), "") << "the back key leaves the welcome, then the world";
    EXPECT_EQ(Title(), "World chat");
    PressBack();
    EXPECT_TRUE(isOn("NoClan"));
}

TEST_F(LandingClanPanelTest, TapsDoNotReachThePageBelow) {
    OpenClans();
    Tap("NoClan/Buttons/Find");
    Wait();
    engine::Finger finger(*stage.app);
    std::vector<engine::Vec2> rows;
    for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
        if (widget.path.ends_with("/ClanRow"))
            rows.push_back(widget.pixels.Center());
    ASSERT_GT(rows.size(), 3u);
    Tap("ClanRow[0]");
    Wait();
    const std::string clan = Title();
    for (const engine::Vec2 place : rows) {
        finger.Press(place);
        stage.Frames(2);
        finger.Release();
        PutBadgesAway();  // the finger may have tapped a badge
        EXPECT_EQ(Title(), clan);
    }
    PressBack();
    Tap("ClanRow[1]");
    EXPECT_NE(Title(), clan) << "it is there again";
}

TEST_F(LandingClanPanelTest, AKickedPlayerReadsWhoKickedHim) {
    Join(ClanRole::Member);
    OpenClans();
    Part(remote::UserStatus::Kicked);
    Tap("Bar/Idle/Write");
    engine::Finger(*stage.app).Type("Hello?");
    engine::Finger(*stage.app).Key("Enter");
    Wait(2);
    Keep("sent_away");
    EXPECT_EQ(TextOf("Kicked/Line/Kicker"), leader.nick);
    EXPECT_EQ(Title(), "Clans");
}

TEST_F(LandingClanPanelTest, ADropdownThatEndedWithItsPageIgnoresTheBackKey) {
    Join(ClanRole::Member);
    OpenClans();
    Tap("Body/Filter");
    ASSERT_TRUE(Ended(Core().Members->LeaveClan()).Success());
    Wait();
    PressBack();
    EXPECT_FALSE(IsOpen());
}

TEST_F(LandingClanPanelTest, AnErrorOfTheFirstPageDoesNotCoverOthers) {
    Service().script.Next("clan-user/view", {{"$status", 500}}, 2);
    OpenClans();
    EXPECT_FALSE(TextOf("Error/Message/Text").empty());
    Tap("Side/Tops");
    Wait();
    Keep("tops_after_error");
    EXPECT_TRUE(TextOf("Error/Message/Text").empty());
    PressBack();
    EXPECT_FALSE(TextOf("Error/Message/Text").empty()) << "there it is still to be mended";
    Tap("Error/Dismiss");
    EXPECT_EQ(TextOf("Newbie/Title"), "Better together") << "or left for later";
}

class Shooting : public GameSection {
public:
    void SetData(LandingClanPanel& panel) override { home = &panel; }
    void UpdateInfo() override { ++updates; }

    static inline LandingClanPanel* home = nullptr;
    static inline int updates = 0;
};

TEST_F(LandingClanPanelTest, AGamesOwnSectionReplacesTheChat) {
    engine::Classes::Get().Add<Shooting>();
    const_cast<ClansConfiguration&>(*Core().Configuration).landigGameSection = engine::Template::Read(
        {{"name", "Shooting"}, {"components", {{{"type", "UiRect"}}, {{"type", "Shooting"}}}}}, "templates/Shooting");
    Join(ClanRole::Member);
    OpenClans();
    EXPECT_EQ(Shooting::home, Screens().ClanPanels.CurrentPanel());
    EXPECT_GT(Shooting::updates, 0);
    EXPECT_EQ(engine::Scenes::Get().FindObject("Page/Home"), nullptr);
    Find<Shooting>("Shooting")->OnHide.Raise();
    Wait();
    EXPECT_NE(engine::Scenes::Get().FindObject("Home/ClanChat"), nullptr);
}

}  // namespace
}  // namespace framework
