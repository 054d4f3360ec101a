/*
 * Plays through the badge, member and clan screens as a player does, by tapping paths and reading
 * the texts that are shown. The fixture's helpers wait around each step, because screens and
 * service answers need time. A text that reads as empty stands for something that isn't on the
 * screen, so several absences are checked by joining their texts. Where a tap should change more
 * than the screen, the tests also ask the badge storage or the service's tables.
 */
#include "engine/assets/Assets.h"
#include "engine/core/Clock.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/clans/screens/profile/ProfilePingController.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/goods/shop/ShopUtil.h"
#include "tests/framework/clans/InClans.h"

namespace framework {
namespace {

class BadgeScreensTest : public InClans {
public:
    static PlayerBadgesStorage& Badges() { return *Core().Modules.Get<PlayerBadgesStorage>(); }
    void Look(const std::string& name) {
        Wait();
        Keep("badges_" + name);
    }
    // Waits after the tap, so that the next check sees its outcome. A bare Tap returns at once.
    void Press(const std::string& path) {
        Tap(path);
        Wait();
    }
    static void Subscribe(const std::string& product) { game::ShopUtil::Get().SetSubscription(product); }
};

TEST_F(BadgeScreensTest, OnlyKnightsCanWearAndBuyBadges) {
    Register(stage);
    Core().Game().AddHardCurrency(100.0);
    // So much progress that the badge is earned in one step, with no messages written.
    Badges().UpdateBadgeProgress(CoreBadges::TotalMessagesKey, 1e9, false);
    Wait(1.2f);
    // The back key doesn't close the news while its show runs: the text is still there below. A
    // later touch on the shade does.
    PressBack();
    Keep("badges_new");
    EXPECT_FALSE(TextOf("NewBadge/Content/Text").empty()) << "it comes with a show that nobody misses";
    Press("NewBadge/Shade");
    EXPECT_TRUE(TextOf("NewBadge/Content/Text").empty());
    OpenClans();
    Press("Side/Player");
    Look("own");
    EXPECT_EQ(TextOf("Profile/Badges/Title"), "1 badge");
    Press("Badges/List/View/Content/ProfileBadge");
    Look("about");
    Press("Content/Buttons/Confirm");
    Press("Profile/Player/Edit");
    Look("edit");
    PressBack();
    Press("Profile/Badges/All");
    Look("yours");
    // Without a subscription the shop of badges answers with a refusal instead of a purchase.
    Press("Tabs/Buy");
    Look("buy_refused");
    EXPECT_TRUE(Sees("A badge for knights"));
    PressBack();
    Subscribe("knight");
    Wait(3);
    Look("knight_news");
    // A knight who confirms the news wears the new badge at once. Before the subscription no badge
    // could be worn.
    Press("NewBadge/Content/Buttons/Confirm");
    EXPECT_EQ(Badges().GetActiveBadge()->Id, StoreAdditionalBadges::SubscriptionBadgeKey);
    Look("knight");
    // Touching an earned badge puts it on in place of the one worn before. Touching the worn one
    // takes it off.
    Press("Have/ActiveBadge[0]");
    Look("worn");
    ASSERT_TRUE(Badges().GetActiveBadge());
    EXPECT_EQ(Badges().GetActiveBadge()->Id, CoreBadges::TotalMessagesKey);
    Press("Have/ActiveBadge[0]");
    EXPECT_FALSE(Badges().GetActiveBadge()) << "a second touch takes it off";
    Press("Tabs/Buy");
    Look("buy");
    Press("BuyBadge/Buy[0]");
    Look("asked");
    EXPECT_EQ(TextOf("SpendCrystals/Panel/Text"), "A new badge");
    // The crystals are spent on this confirmation, not on the first touch.
    Press("SpendCrystals/Panel/Buttons/Buy");
    Wait();
    Look("bought");
    // 100 crystals less the price of 60.
    EXPECT_EQ(Core().Game().CurrencyAmount(), "40");
}

TEST_F(BadgeScreensTest, ABadgeIsWornOnceThePlayerBecomesAKnightForIt) {
    Register(stage);
    Badges().UpdateBadgeProgress(CoreBadges::TotalMessagesKey, 1e9, false);
    Wait(2);
    // He is no knight yet, so confirming leads to the shop, and the news steps aside until he
    // comes back.
    Press("NewBadge/Content/Buttons/Confirm");
    Look("for_knights");
    EXPECT_TRUE(TextOf("NewBadge/Content/Text").empty()) << "the shop needs the room";
    // Leaves the shop without buying. The badge isn't lost: its news returns.
    PressBack();
    Wait(2);
    Look("thinks_again");
    ASSERT_FALSE(TextOf("NewBadge/Content/Text").empty()) << "he may think again";
    Press("NewBadge/Content/Buttons/Confirm");
    // This time he subscribes while the shop is open, so the badge that he confirmed is put on
    // once he leaves it.
    Subscribe("knight");
    PressBack();
    Wait(3);
    Look("knighted");
    ASSERT_TRUE(Badges().GetActiveBadge());
    EXPECT_EQ(Badges().GetActiveBadge()->Id, CoreBadges::TotalMessagesKey);
    // The subscription brings a badge of its own, whose news follows straight away.
    EXPECT_EQ(TextOf("NewBadge/Content/Text"),
              Badges().FindGameBadgeById(StoreAdditionalBadges::SubscriptionBadgeKey)->GetLocalizedDescription(1))
        << "a second badge doesn't wait for the first one's animation";
}

TEST_F(BadgeScreensTest, ABadgeThatWaitsForTheShopPausesNoBattle) {
    Register(stage);
    Badges().UpdateBadgeProgress(CoreBadges::TotalMessagesKey, 1e9, false);
    Wait(2);
    // Leaves the news waiting behind the shop. If that wait still held the clock, the battle would
    // start frozen.
    Press("NewBadge/Content/Buttons/Confirm");
    game::BattleManager::Get().StartBattle(game::BattleSettings::OfCampaign(0));
    ASSERT_TRUE(stage.Until(game::BattleManager::IsRunning));
    Wait(2);
    EXPECT_FALSE(engine::Clock::Get().StandsStill());
}

TEST_F(BadgeScreensTest, ALeaderPromotesCallsAndKicksAMemberOnHisPage) {
    Join(ClanRole::Administrator);
    OpenClans();
    // Picks a named player who is in no clan, for whom the page must offer no clan actions.
    const std::string guest = Service().players.Where("clan_id = '' and nick <> '' limit 1").at(0).id;
    // Makes loading the page fail, so that the error appears with its button for another try.
    services::Local("game").script.Next("player/getByIds", {{"$status", 500}});
    Pages().ShowPlayerInfo(guest, {}, {});
    Look("unheard");
    EXPECT_TRUE(Sees("No connection. Try again in a moment."));
    Press("Error/Repeat");
    Look("stranger");
    EXPECT_EQ(TextOf("Online/Amount") + TextOf("Actions/Kick/Title"), "") << "he is nobody's member";
    PressBack();
    // The clan is passed this time, and the page shows the actions for a member.
    Pages().ShowPlayerInfo(leader.id, {}, Ended(Core().GetClan(id)).Result());
    Look("member");
    EXPECT_EQ(TextOf("Profile/Player/Title"), leader.nick);
    Press("Actions/Promote");
    Look("promoted");
    // Read from the service's table, so a page that merely looks promoted doesn't pass.
    EXPECT_EQ(Service().players.Find(leader.id)->role, static_cast<int>(ClanRole::Moderator));
    Press("Actions/Ping");
    Look("woken");
    EXPECT_NE(TextOf("Actions/Ping/Time"), "") << "not again so soon";
    Press("Actions/Kick");
    Press("YesNo/Panel/Buttons/Yes");
    Look("sent_away");
    EXPECT_EQ(TextOf("Actions/Kick/Title") + TextOf("Profile/Clan/Title"), "");
    // The service no longer counts him as a member, whatever the page shows.
    EXPECT_TRUE(MembersOf("player_id = '" + leader.id + "' and role > 0").empty());
}

TEST_F(BadgeScreensTest, EverybodySeesWhatAMemberWears) {
    // Written to the service before the clans are opened, because the member list shows what it
    // gets from there.
    leader.data = {{"active_badge", {{"id", "player_smile"}, {"level", 1}}}};
    Service().players.Put(leader);
    Join(ClanRole::Member);
    OpenClans();
    const auto isWorn = [](const std::string& row) {
        return engine::Scenes::Get().FindObject(row + "/Award")->IsActive();
    };
    Press("Side/Clan");
    Look("worn_by_leader");
    EXPECT_EQ(TextOf("MemberRow/Title"), leader.nick);
    EXPECT_TRUE(isWorn("MemberRow"));
}

TEST_F(BadgeScreensTest, AMemberCanBeCalledOnceInAWhile) {
    Join(ClanRole::Member);
    OpenClans();
    const auto look = engine::Assets::Get().LoadNow<engine::Template>("templates/screens/clans/Ping");
    // Puts the view straight into the clan page, so its controller can be driven without the
    // screen that usually holds it.
    auto& ping = *engine::Instantiate(&look->Root(), engine::Scenes::Get().FindObject("Clans/Page"))
                      ->Get<ProfilePingController>();
    ping.UpdateView(leader.id, Core().State.OwnClan());
    Press("Ping/Root/Wake");
    Look("ping");
    EXPECT_NE(TextOf("Ping/Root/Later/Time"), "") << "not again so soon";
    // The same view now shows the player himself. Both the countdown left from the leader and the
    // button have to go.
    ping.UpdateView(Core().PlayerId(), Core().State.OwnClan());
    EXPECT_EQ(TextOf("Later/Time") + TextOf("Wake/Title"), "") << "he is awake";
}

TEST_F(BadgeScreensTest, AClanShowsWhatItHasWon) {
    Join(ClanRole::Member);
    OpenClans();
    Press("Side/Clan");
    Press("ClanPage/Tabs/Info");
    Look("clan_strip");
    Press("Strip/All");
    Look("clan");
    // Kept to compare with the page that opens on a touch, which must describe the same badge.
    const std::string won = TextOf("Have/ClanBadge/Text");
    EXPECT_NE(won, "");
    Press("Have/ClanBadge[0]");
    Look("clan_about");
    EXPECT_EQ(TextOf("Content/Text"), won);
    Press("Content/Buttons/Confirm");
    EXPECT_EQ(TextOf("Content/Buttons/Confirm/Title"), "");
}

}  // namespace
}  // namespace framework
