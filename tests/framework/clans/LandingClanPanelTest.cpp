#include "engine/widgets/ScreenKeyboard.h"
#include "framework/clans/panels/LandingClanPanel.h"
#include "framework/clans/panels/LoaderController.h"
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

TEST_F(LandingClanPanelTest, WhoHasNoClanSeesWhyAndWhatBecameOfHisLast) {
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

TEST_F(LandingClanPanelTest, ARequestIsLookedAfterByPullingAndTakenBack) {
    auto home = *Service().clans.Find(id);
    home.IsPublic = false;
    Service().clans.Put(home);
    ASSERT_TRUE(Ended(Core().JoinClan(Ended(Core().GetClan(id)).Result())).Success());
    OpenClans();
    EXPECT_EQ(TextOf("Request/Body/Title"), home.Title);
    EXPECT_TRUE(TextOf("Buttons/Find/Title").empty());
    Tap("Request/Body/Cancel");
    Wait();
    EXPECT_EQ(TextOf("Newbie/Title"), "Better together");

    ASSERT_TRUE(Ended(Core().JoinClan(Ended(Core().GetClan(id)).Result())).Success());
    Wait();
    SetRole(*Service().players.Find(Core().PlayerId()), ClanRole::Member);
    engine::Finger(*stage.app).Drag("NoClan/Request", {0, -300}, 0.5f);
    Keep("request_pulled");
    Wait(2);
    EXPECT_TRUE(Core().State.Is(ClanRole::Member)) << "pulled down, it asks whether he was let in";
    EXPECT_EQ(Title(), "Clan chat");
}

TEST_F(LandingClanPanelTest, TheWayBackIsShortFromEverywhere) {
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
    PressBack();
    EXPECT_FALSE(IsOpen());
}

TEST_F(LandingClanPanelTest, CanBeLeftWhileTheServiceIsSlowOrFails) {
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
    OpenClans();
    Keep("failed");
    EXPECT_FALSE(TextOf("Error/Message/Text").empty());
    Tap("Error/Message/Button");
    Wait();
    EXPECT_TRUE(TextOf("Error/Message/Text").empty());
    EXPECT_EQ(TextOf("Newbie/Title"), "Better together");
}

TEST_F(LandingClanPanelTest, TheLoaderStaysForTheLastWhoWaits) {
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

}  // namespace
}  // namespace framework
