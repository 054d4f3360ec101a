/*
 * Plays through clan battles by moving the clock: the tests leave or restart the game for hours or
 * days, then read the battle's card and page, the event's state and the player's crystals.
 * ClanBattleTest holds the helpers for time and for the card. ClanBattlePrizes adds a player who
 * has scored in the running battle, and notes the battle and his crystals before time moves on.
 * Its tests then disturb something, such as his membership or the services, and compare with these
 * notes.
 */
#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/data/JsonArchive.h"
#include "engine/data/Preferences.h"
#include "engine/objects/Scenes.h"
#include "engine/picture/Sprite.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/clans/events/EventsCore.h"
#include "framework/save/SaveFeature.h"
#include "framework/save/deliveries/Deliveries.h"
#include "framework/screens/FragmentsSystem.h"
#include "framework/uikit/Rows.h"
#include "tests/framework/clans/InClans.h"
#include "tests/moments/Moments.h"

namespace framework {
namespace {

// The clans' battles last from Saturday to Sunday. These tests begin on Sunday afternoon.
class ClanBattleTest : public InClans {
public:
    // Both are in seconds, so that 5 * day can be handed to engine::Seconds.
    static constexpr float hour = 3600, day = 24 * hour;

    // Returns the text on the clan battle's card. Also restarts the game, and checks that this text still begins with
    // the same letters.
    std::string Card(const std::string& name) {
        OpenClans();
        const std::string before = Line();
        Keep("battle_card_" + name);
        stage.Restart(engine::Seconds(1));
        WaitForMenu(stage);
        Wait(4);
        OpenClans();
        // The rest of the text may contain a time that runs on while the game restarts. "starts
        // in" is thus compared as "start".
        EXPECT_EQ(Line().substr(0, 5), before.substr(0, 5)) << name;
        PutBadgesAway();
        return Line();
    }
    std::string Line() const { return TextOf("Side/BattleCard/Text"); }
    // Goes back once, stays away for this long and gives the game two seconds to catch up. The
    // clans screen has to be opened again afterwards.
    void Pass(float seconds) {
        PressBack();
        stage.Away(engine::Seconds(seconds));
        Wait(2);
    }
};

TEST_F(ClanBattleTest, ANewMemberOnFridaySeesWhenTheFirstBattleStarts) {
    // Sunday plus five days is Friday, the day before a battle. The game isn't running in the
    // meantime.
    stage.Restart(engine::Seconds(5 * day));
    WaitForMenu(stage);
    Join(ClanRole::Member);
    EXPECT_THAT(Card("first"), testing::HasSubstr("starts in"));
}

TEST_F(ClanBattleTest, ItsCardShowsEachStageOfTheWeekend) {
    Join(ClanRole::Member);
    EXPECT_THAT(Card("on"), testing::HasSubstr("left"));
    Tap("Side/BattleCard");
    Wait();
    Keep("battle_on");
    EXPECT_EQ(TextOf("State/Title"), "Battle is on!");
    PressBack();

    // Sunday afternoon plus 20 hours is Monday, when the battle has ended and the chest is
    // waiting.
    Pass(20 * hour);
    EXPECT_EQ(Card("over"), "take your chest!");
    // Returns the number on the castle's badge, which can be read after leaving the clans screen.
    // atoi turns an empty badge into 0, where stoi would throw.
    const auto told = [this] {
        PressBack();
        Wait(2);
        return std::atoi(TextOf("Menu/Clans/Badge/Amount").c_str());
    };
    const int before = told();
    OpenClans();
    Tap("Side/BattleCard");
    Wait();
    Keep("battle_over");
    EXPECT_EQ(TextOf("State/Title"), "The battle is over");
    // Drops the first character of the player's place, so that "#3" gives the key "clan_3". The
    // event's parameters name the chest for that key, and the page must show its picture.
    const std::string prize = "clan_" + TextOf("State/Time").substr(1);
    EXPECT_EQ(engine::Scenes::Get().FindObject("Reward/Icon")->Get<engine::Image>()->sprite,
              engine::Assets::Get().LoadNow<engine::Sprite>("sprites/chest/" +
                                                            Core().Params.events.battle.GetAdditionalString(prize)));
    Tap("State/Reward");
    Wait();
    Keep("battle_taken");
    EXPECT_EQ(TextOf("State/Reward/Title"), "") << "each prize once";
    if (!TextOf("State/TopReward/Title").empty())  // the player is also one of the best, and gets a second prize
        Tap("State/TopReward");
    Wait();
    PressBack();
    Wait(2);
    EXPECT_THAT(Line(), testing::HasSubstr("starts in")) << "the next battle is announced";
    EXPECT_LT(told(), before) << "the castle told of it, too";
    EmptyChests();

    // Monday plus four days is Friday: the next battle is announced. One more day leads to
    // Saturday, and it is on.
    Pass(4 * day);
    EXPECT_THAT(Card("announced"), testing::HasSubstr("starts in"));
    Tap("Side/BattleCard");
    Wait();
    Keep("battle_announced");
    EXPECT_EQ(TextOf("State/Title"), "Get ready");
    PressBack();
    Pass(day);
    EXPECT_THAT(Card("on_again"), testing::HasSubstr("left"));
}

TEST_F(ClanBattleTest, AChestArrivesOnceIfTheGameIsKilledAtAnyMoment) {
    const auto event = []() -> BattleEvent& { return Core().Modules.Get<EventsCore>()->BattleEvent; };
    const std::filesystem::path data = stage.app->Options().data;
    Join(ClanRole::Member);
    Register(stage);
    stage.Restart(engine::Seconds(20 * hour));
    WaitForMenu(stage);
    ASSERT_TRUE(stage.Until([&] { return event().CanTakeBattleReward(); }));
    const std::int64_t battle = event().Battle()->id;
    // Records the states of the data folder while the reward is being taken. Each of them is then
    // put back as if the game had been killed right there.
    engine::Moments moments(data);
    event().TakeBattleReward();
    Wait(2);
    moments.Stop();
    // With fewer moments there would be nothing between the beginning and the end, and the loop
    // would prove little.
    ASSERT_GT(moments.Count(), 2u);
    for (std::size_t i = 0; i < moments.Count(); ++i) {
        // The game has to be gone before its files are replaced, or it could write over them.
        stage.app.reset();
        moments.GoBackTo(i);
        stage.Restart();
        WaitForMenu(stage);
        // Chest and note must come together. A chest without the note could be taken again, and a
        // note without the chest would mean that it is lost.
        EXPECT_EQ(Core().Game().GetCurrentAmountOfResources(-1) > 0, event().IsBattleRewardTaken(battle))
            << "moment " << i;
    }
    EXPECT_TRUE(event().IsBattleRewardTaken(battle));
}

TEST_F(ClanBattleTest, ItsBeginningAndEndAreShownInTime) {
    Join(ClanRole::Member);
    const auto event = []() -> BattleEvent& { return Core().Modules.Get<EventsCore>()->BattleEvent; };
    // The player leaves the game and comes back a few seconds before `moment`. After hours away, the game restarts.
    const auto comeBefore = [&](std::int64_t moment) {
        // Arrives six seconds early and uses up one of them, so about five are left. The text is
        // checked first, and the wait of eight seconds then passes the moment.
        stage.Away(engine::Seconds(static_cast<float>(moment - Service().Now() - 6)));
        Wait(1);
        OpenClans();
    };
    // Victories stop counting before the battle ends. In between, the card counts down to the
    // chests.
    comeBefore(event().Battle()->LastVictory);
    EXPECT_THAT(Line(), testing::HasSubstr("left")) << "points still count";
    Wait(8);
    EXPECT_THAT(Line(), testing::HasSubstr("chests in")) << "some tell of theirs on Monday";
    Keep("battle_counts");
    Tap("Side/BattleCard");
    Wait();
    Keep("battle_counts_page");
    PressBack();
    PressBack();
    comeBefore(event().Battle()->EndDate);
    Wait(8);
    EXPECT_EQ(Line(), "take your chest!");
    // With the chest taken, the card is free to announce the next battle.
    event().TakeBattleReward();
    PressBack();

    comeBefore(event().NextBattleTime());
    EXPECT_THAT(Line(), testing::HasSubstr("starts in"));
    Wait(8);
    EXPECT_THAT(Line(), testing::HasSubstr("left"));
}

TEST_F(ClanBattleTest, ItsBadgeCountsABattleOnceAndOnlyAfterAVictory) {
    const auto battles = [] {
        // A player who hasn't fought may have no such badge yet, which counts as 0.
        const PlayerBadge* badge = Core().PlayerBadges()->FindBadgeById(EventsAdditionalBadges::EventsEnterKey);
        return badge ? badge->CurrentProgressValue : 0;
    };
    Register(stage);
    Join(ClanRole::Member);
    Wait(5);
    EXPECT_EQ(battles(), 0) << "he has only joined";
    // Both victories, of 25 points each, fall into the same battle, so the badge stays at 1 after
    // the second. The restart further down must not count it again either.
    for (int victories = 0; victories < 2; ++victories) {
        services::Player own = *Service().players.Find(Core().PlayerId());
        Service().Count({own, 25}, Service().Now());
        ASSERT_TRUE(Ended(Core().Validate()).Success());
        Wait(5);
        EXPECT_EQ(battles(), 1);
    }
    stage.Restart();
    WaitForMenu(stage);
    Wait(5);
    EXPECT_EQ(battles(), 1);
}

// The player has fought and is the best of all.
class ClanBattlePrizes : public ClanBattleTest {
public:
    // The points are counted at the service, so the game has to validate before it knows of them.
    // The battle's id and the crystals are noted last, while the battle is still on and no prize
    // has been given.
    void SetUp() override {
        ClanBattleTest::SetUp();
        Register(stage);
        Join(ClanRole::Member);
        services::Player own = *Service().players.Find(Core().PlayerId());
        Service().Count({own, 5'000}, Service().Now());
        ASSERT_TRUE(Ended(Core().Validate()).Success());
        Wait(2);
        battle = Event().Battle()->id;
        crystals = std::stoi(Core().Game().CurrencyAmount());
    }
    // Looks the event up on each call, because a restart builds the game anew and a reference from
    // before must not be used.
    static BattleEvent& Event() { return Core().Modules.Get<EventsCore>()->BattleEvent; }
    void ComeBackAfter(float days) {
        stage.Restart(engine::Seconds(days * day));
        WaitForMenu(stage);
        ASSERT_TRUE(Ended(Core().Validate()).Success());
        Wait(3);
    }
    void ExpectPrizes() {
        EXPECT_TRUE(Event().IsBattleRewardTaken(battle));
        // Exactly 60 more: a prize that is missing fails here, and so does one that is given
        // twice.
        EXPECT_EQ(std::stoi(Core().Game().CurrencyAmount()), crystals + 60);
    }
    // The message about the player's place comes first. The chest may open once he has answered
    // it, and not behind it.
    void ExpectWordsBeforeTheChest() {
        Keep("battle_share");
        EXPECT_THAT(TextOf("Error/Panel/Text"), testing::HasSubstr("came #1"));
        const auto hasChest = [this] { return !TextOf("ChestOpening/Continue/Title").empty(); };
        EXPECT_FALSE(hasChest());
        engine::Finger(*stage.app).Tap("Error/Panel/Buttons/Yes");
        EXPECT_TRUE(stage.Until(hasChest, engine::Seconds(5)));
    }
    std::int64_t battle = 0;
    int crystals = 0;
};

TEST_F(ClanBattlePrizes, WaitForAPlayerWhoReturnsNextWeekend) {
    // Sunday afternoon plus 5.7 days is Saturday morning. The old prizes and a new battle meet at
    // the same start.
    ComeBackAfter(5.7f);
    Keep("battle_weekends_only");
    ExpectPrizes();
    EXPECT_NE(Event().Battle()->id, battle) << "and the next one is on";
    ExpectWordsBeforeTheChest();
}

TEST_F(ClanBattlePrizes, WaitForAKickedPlayer) {
    // He is kicked after the points were counted, and returns when he has no clan through which to
    // ask for his prizes.
    Service().members.Kick({{}, Core().PlayerId(), leader.id, id});
    ComeBackAfter(20);
    ExpectPrizes();
}

// An older version of the game has noted the player's battle only on the device, so the castle doesn't contain it.
TEST_F(ClanBattlePrizes, AreFoundAfterAnUpdateFromAnOlderVersion) {
    // Feeds saved values to a part of the running game, as if they had been loaded from a castle.
    const auto read = [](auto& part, const engine::Json& saved) {
        engine::JsonReader reader(saved, "");
        part.DescribeState(reader);
    };
    read(Event(), {{"lst_entrd", 0}, {"lst_clan", ""}});
    engine::JsonWriter list;
    Deliveries& deliveries = QNGC::Feature<SaveFeature>()->Deliveries();
    deliveries.DescribeState(list);
    // Empties each list of deliveries but keeps its key, so the castle has no trace of the battle.
    for (engine::Json& names : list.Result())
        names = engine::Json::array();
    read(deliveries, list.Result());
    deliveries.Forget("clan_battle " + Core().PlayerId() + "  " + std::to_string(battle));
    // The note on the device holds the battle, a blank and the clan: battle 12 of clan c7 would be
    // "12 c7".
    engine::Preferences::Get().Set("clan_battle " + Core().PlayerId() + " ", std::to_string(battle) + " " + id);
    Service().members.Kick({{}, Core().PlayerId(), leader.id, id});
    QNGC::Feature<SaveFeature>()->Save();
    // A few frames pass after saving, so that the changed castle is what the next start finds.
    stage.Frames(3);
    ComeBackAfter(20);
    ASSERT_TRUE(Ended(Event().SynchronizeBattle(true)).Success());
    ExpectPrizes();
}

TEST_F(ClanBattlePrizes, WaitIfTheClanWasDisbanded) {
    Service().Disband(id);
    ComeBackAfter(2);
    ExpectPrizes();
}

// The friends' services don't know the player's clan, and number their battles in the same way as his own.
TEST_F(ClanBattlePrizes, WaitForAPlayerWhoIsAtOtherServices) {
    // Runs on the same clock as the player's own services, so the battles of both take place at
    // the same times.
    services::LocalServices friends([this] { return stage.serviceTime; });
    // Restarts the game at one of two places. An empty place keeps the services that the restart
    // has set up; otherwise the friends' services answer instead, from before the menu appears.
    const auto open = [&](const char* place, float days) {
        stage.Restart(engine::Seconds(days * day));
        engine::Web::Get().mark = place;
        if (*place)
            friends.Serve(engine::Web::Get());
        WaitForMenu(stage);
        ASSERT_TRUE(Ended(Core().Validate()).Success());
        Wait(3);
    };
    open("friends", 2);
    EXPECT_FALSE(Core().State.IsUserInClan());
    // Saves the castle during the visit, so that whatever the game has noted there goes home with
    // the player.
    QNGC::Feature<SaveFeature>()->Save();
    Wait();
    open("", 5);
    ExpectPrizes();
    open("friends", 0);
    EXPECT_FALSE(Event().IsBattleRewardTaken(battle)) << "theirs is another one";
}

TEST_F(ClanBattlePrizes, WaitIfTheServicesForgotThePlayerForDays) {
    // These services have no record of the player. They answer for one session, and the restart in
    // ComeBackAfter brings back those that know him.
    services::LocalServices empty([this] { return stage.serviceTime; });
    stage.Restart(engine::Seconds(2 * day));
    empty.Serve(engine::Web::Get());
    WaitForMenu(stage);
    ASSERT_TRUE(Ended(Core().Validate()).Success());
    Wait(3);
    EXPECT_FALSE(Core().State.IsUserInClan());
    QNGC::Feature<SaveFeature>()->Save();
    Wait();
    ComeBackAfter(5);
    ExpectPrizes();
}

TEST_F(ClanBattlePrizes, AreFoundAfterAFailedRequest) {
    // The list of the best players fails three times. The game has to repeat the request by itself
    // within the two minutes allowed below.
    services::Local("clans").script.Next(remote::GetBattleTopUsers::path, {{"$status", 500}}, 3);
    ComeBackAfter(2);
    OpenClans();
    PutBadgesAway();
    ASSERT_TRUE(stage.Until([] { return Event().CanTakeBattleReward(); }, engine::Seconds(120)));
    Event().TakeBattleReward();
    Wait(2);
    // 0.01 days are 864 seconds. The restart falls between the two prizes: the chest is taken, and
    // the card must still offer the one for the best players.
    ComeBackAfter(0.01f);
    OpenClans();
    PutBadgesAway();
    EXPECT_EQ(Line(), "take your prize!");
    ASSERT_TRUE(Ended(Event().TakeTopReward()).Success());
    ExpectPrizes();
}

TEST_F(ClanBattlePrizes, AreTakenWhenThePlayerLeavesTheClan) {
    // The battle is over and nothing has been taken yet. The test doesn't ask for the prizes, so
    // leaving the clan has to bring them.
    ComeBackAfter(2);
    ASSERT_TRUE(Event().CanTakeBattleReward());
    ASSERT_TRUE(Ended(Core().Members->LeaveClan()).Success());
    Wait();
    ExpectPrizes();
}

TEST_F(ClanBattlePrizes, AreLostIfThePlayerLeavesDuringTheBattleAfterAWarning) {
    OpenClans();
    PutBadgesAway();
    Pages().ShowClanInfo(Core().State.OwnClan(), InfoType::Info);
    Wait();
    Tap("InClan/More/Exit");
    Wait();
    Keep("battle_leaves");
    EXPECT_TRUE(std::ranges::any_of(engine::VisibleWidgets(*stage.app), [](const engine::Widget& widget) {
        return widget.text.find("your share of the clan battle") != std::string::npos;
    }));
    // The battle is still on at this point, unlike in the test before, so there is no finished
    // result that could be handed out.
    ASSERT_TRUE(Ended(Core().Members->LeaveClan()).Success());
    Wait(3);
    ComeBackAfter(2);
    EXPECT_FALSE(Event().IsBattleRewardTaken(battle));
}

TEST_F(ClanBattleTest, AListOfThePreviousBattleCanStillBeTapped) {
    Register(stage);
    Join(ClanRole::Member);
    stage.Restart(engine::Seconds(20 * hour));
    WaitForMenu(stage);
    Wait(2);
    const auto event = []() -> BattleEvent& { return Core().Modules.Get<EventsCore>()->BattleEvent; };
    // Starts 12 seconds before the next battle, to have the page open when the old one ends.
    stage.Restart(engine::Seconds(static_cast<float>(event().NextBattleTime() - Service().Now() - 12)));
    WaitForMenu(stage);
    OpenClans();
    Pages().ShowBattleEvent();
    Wait();
    // The slow answers make a gap in which the old battle is gone and the new one isn't known yet.
    // The tap has to fall into this gap.
    Service().script.Next("clan-user/battle-info", {{"$delay", 3}}, 2);
    ASSERT_TRUE(stage.Until([&] { return !event().Battle(); }, engine::Seconds(20)));
    // The page still shows the previous battle, which the game no longer knows.
    Find<Rows>("Battle/Clans/View/Content")->onPress.Raise(0);
    Wait(2);
    EXPECT_NE(TextOf("TopStrip/Title"), "Clan battle");
}

TEST_F(ClanBattleTest, ItsTabLeadsBackFromAClansPage) {
    Join(ClanRole::Member);
    OpenClans();
    Tap("Side/BattleCard");
    Wait(2);
    Tap("BattleRow[1]");
    Wait(2);
    EXPECT_NE(TextOf("TopStrip/Title"), "Clan battle");
    Tap("Side/BattleCard");
    Wait();
    EXPECT_EQ(TextOf("TopStrip/Title"), "Clan battle");
}

TEST_F(ClanBattleTest, TappingADisbandedClanSaysThatItIsGone) {
    Join(ClanRole::Member);
    OpenClans();
    // The list still has the clan, but its page can't be loaded. Fifty answers are enough for
    // repeated attempts to fail as well.
    Service().script.Next("clan/view", {{"$status", 404}}, 50);
    Pages().ShowBattleEvent();
    Wait(2);
    Tap("BattleRow[1]");
    Wait();
    EXPECT_EQ(TextOf("Toast/Title"), "This clan is no more.");
}

TEST_F(ClanBattleTest, ANewMemberSeesWhenTheNextBattleStarts) {
    // Unlike in the first test, the game is left and not restarted, and the player joins after his
    // return.
    stage.Away(engine::Seconds(4.9f * day));  // it is Friday
    Join(ClanRole::Member);
    OpenClans();
    Wait(2);
    EXPECT_THAT(Line(), testing::HasSubstr("starts in"));
}

}  // namespace
}  // namespace framework
