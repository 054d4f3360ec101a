/*
 * Runs the whole game against two sets of local services and checks what stays with which set when
 * the player moves between them. The fixture keeps both sets alive for a whole test, while Open
 * restarts the game and its start-up callback joins the chosen set. Several tests script a refusal
 * or a late answer at one set, leave before the matter is settled, and compare cups, money or keys
 * after further visits. A separate test without the fixture checks which rooms duels use.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/data/TempFolder.h"
#include "engine/web/Web.h"
#include "foundation/Operation.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/backend/network/Servers.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/Warehouse.h"
#include "framework/core/Pay.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/referrals/ReferralsFeature.h"
#include "framework/save/SaveFeature.h"
#include "framework/save/exchange/SaveExchangeFeature.h"
#include "game/arena/ArenaManager.h"
#include "game/battle/BattleManager.h"
#include "game/battle/net/PhotonManager.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/progress/Saves.h"
#include "services/GameServer.h"
#include "services/LocalServices.h"
#include "services/Referrals.h"
#include "services/clans/Clans.h"
#include "services/join/Join.h"
#include "tests/framework/started/KeptCopies.h"
#include "tests/framework/started/OwnContent.h"
#include "tests/framework/started/Registered.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

using engine::Seconds;
using framework::PVPArenaFeature;

// The player uses his own services on weekdays. On Sundays he joins his friends' services, which are much younger.
class ChangeOfServicesTest : public testing::Test, public foundation::OperationOwner {
protected:
    static void SetUpTestSuite() { app::RegisterClasses(); }

    // The choice must be stored before Restart, because the start-up callback of the stage reads
    // it to decide which services to join. The three seconds after the menu give the game time to
    // deliver what it still owes.
    void Open(bool withFriends, float closed) {
        isSunday = withFriends;
        stage.Restart(Seconds(closed));
        framework::StartedGame::WaitForMenu(stage);
        stage.Advance(Seconds(3));
    }
    std::string News() const { return framework::StartedGame::TextOf(stage, "Ribbon/Title"); }
    // The player's cups at these services, where he is the only player.
    static int Cups(const services::LocalServices& of) {
        // The highest score stands for the player's own, so a test that creates a second player,
        // as the one about the gift does, cannot rely on this.
        const auto best = dynamic_cast<services::GameServer&>(of.Of("game")).players.Where("1 order by score desc");
        return best.empty() ? 0 : best[0].score;
    }
    static int Crystals() { return static_cast<int>(CrystalController::Get().DirectValue().ToLong()); }
    foundation::Operation<> Visit() {
        co_return co_await framework::Servers::Get().Ask(
            remote::ActivateLeagues{.playerId = framework::PlayerProfileCache::Get().LocalPlayer().Id()});
    }
    // Visit is the order that is being paid for. While its answer is outstanding, the price is
    // already taken but the order is undecided.
    engine::Task<> PayForVisit(int price) {
        co_await framework::Pay({.price = static_cast<double>(price), .isAskedFor = false}, [this] { return Visit(); });
    }
    static PVPArenaFeature& Arena() { return *framework::QNGC::Feature<PVPArenaFeature>(); }

    bool isSunday = false;
    std::string friendsMark = "friends", friendsFormerMark;
    // Declared before the services, which take the paths in their constructors. Members are
    // destroyed in reverse order, so the folders also outlast them.
    const engine::TempFolder folders[2];
    // The services are built before the stage and cannot refer to it directly, so they read the
    // time through this pointer, and get 0 until the callback sets it. Both sets share one clock,
    // so time also passes at the services the player has left.
    engine::Stage* clock = nullptr;
    services::LocalServices own{[this] { return clock ? clock->serviceTime : 0; }, folders[0].Path()},
        friends{[this] { return clock ? clock->serviceTime : 0; }, folders[1].Path()};
    // Last member, because its callback joins services that must already exist. The marks are read
    // at game start, so a test has to change them before it calls Open.
    engine::Stage stage{{.scene = "Start"}, [this] {
                            clock = &stage;
                            Join(engine::App::Get(), isSunday ? friends : own);
                            engine::Web::Get().mark = isSunday ? friendsMark : "";
                            engine::Web::Get().formerMark = isSunday ? friendsFormerMark : "";
                        }};
};

TEST_F(ChangeOfServicesTest, ChangingServicesDoesNotEndASeason) {
    constexpr float day = 24 * 3600;
    framework::StartedGame::WaitForMenu(stage);
    Saves::Get().PutInt("tutorial_arena_number", 99);
    framework::Register(stage);
    // Season 1 plus 13 gives the 14 expected below, while the friends' services stay at 1. Mixing
    // up the two counts would look like a season that has ended.
    own.store.Run("update seasons set number = number + 13");  // as if the services had been running for a year
    Open(false, 60);
    EXPECT_EQ(News(), "") << "another device of his has counted it differently, that is all";
    stage.Advance(Seconds(1));
    Arena().EndBattleWithInfiniteEnergy(true, 110);
    stage.Advance(Seconds(1));
    // The second week returns to services the game already knows, which the first visit cannot
    // cover.
    for (int week = 0; week < 2; ++week) {
        Open(true, day);
        EXPECT_EQ(News(), "");
        EXPECT_EQ(Arena().ActualState()->Season, 1);
        EXPECT_EQ(Arena().SeasonState().VictoryCount, 1) << "the next chest is his everywhere";
        Open(false, day);
        EXPECT_EQ(News(), "");
        EXPECT_EQ(Arena().ActualState()->Season, 14);
        // Unlike the victory count, points belong to the services where they were won.
        EXPECT_EQ(Arena().ActualState()->PlayerPoints, 110);
    }
}

TEST(RoomsTest, DuelsUseTheRoomsOfTheSettings) {
    app::RegisterClasses();
    framework::OwnContent content;
    // A stage is built anew for each address, after the settings are written, so that the game
    // starts with them.
    for (const std::string address : {"", "127.0.0.1:9"}) {  // nobody answers at the second address
        content.Write("config/game_server_defaults.json", R"({"rooms": ")" + address + "\"}");
        engine::Stage stage({.scene = "Start", .content = content.Path()});
        framework::StartedGame::WaitForMenu(stage);
        framework::Register(stage);
        stage.Advance(Seconds(3));
        // The failure at the second address shows that the game really uses the setting and does
        // not fall back to other rooms.
        EXPECT_EQ(PhotonManager::Get().InLobby(), address.empty());
    }
}

// The server refuses the report. In half of the cases, the game also ends before the player has seen his victory.
TEST_F(ChangeOfServicesTest, AVictoryCountsAtTheServicesWhereItWasFought) {
    constexpr const char* report = "pvp-arena/finish";
    framework::StartedGame::WaitForMenu(stage);
    Saves::Get().PutInt("tutorial_arena_number", 99);
    framework::Register(stage);
    Open(true, 60);
    for (const auto& [withFriends, isSeen] : {std::pair(true, false), {false, false}, {true, true}, {false, true}}) {
        SCOPED_TRACE(std::to_string(withFriends) + std::to_string(isSeen));
        Open(withFriends, 600);
        // Counted after Open, so that a report delivered on arrival is not mistaken for the result
        // of the coming battle.
        const int atHome = Cups(own), there = Cups(friends);
        engine::Script& script = (withFriends ? friends : own).Of("game").script;
        ArenaManager::Get().StartBattle();
        ASSERT_TRUE(stage.Until(BattleManager::IsRunning, Seconds(60)));
        stage.Advance(Seconds(5));
        // The refusals must be in place before the battle ends, or the first report could get
        // through.
        script.Next(report, {{"error_code", 5}}, 10);
        BattleManager::Get().GameOver(GameOverState::Win, GameOverStatus::GoalAchieved, 1);
        stage.Advance(Seconds(isSeen ? 5 : 0.3f));
        Open(!withFriends, 60);
        // Neither count may move: the services he fought at have refused the report, and the
        // others must not receive it in their place.
        EXPECT_EQ(Cups(own), atHome);
        EXPECT_EQ(Cups(friends), there);
        // Drops the refusals that were not used up, so that the report is accepted on his return.
        while (script.Take(report)) {
        }
        Open(withFriends, 60);
        EXPECT_GE(withFriends ? Cups(friends) - there : Cups(own) - atHome, 24);
    }
}

// Before the update, the game knows services by a mark; after it, by their certificate. The other device has never seen
// the mark.
TEST_F(ChangeOfServicesTest, AVictoryWaitsForItsServicesThroughAnUpdateAndAChangeOfDevice) {
    framework::StartedGame::WaitForMenu(stage);
    Saves::Get().PutInt("tutorial_arena_number", 99);
    framework::Register(stage);
    std::string me;
    // The score expected on arrival. The three turns expect 100, 110 and 120, since each one ends
    // with a refused victory that is 10 higher and has to arrive by the next visit.
    int cups = 100;
    for (const auto& [mark, former] : {std::pair("friends", ""), {"sha256//f", "friends"}, {"sha256//f", ""}}) {
        friendsMark = mark;
        friendsFormerMark = former;
        Open(true, 3600);
        EXPECT_EQ(Cups(friends), cups);
        const std::string id = framework::PlayerProfileCache::Get().LocalPlayer().Id();
        // The first turn stores the id, and the later ones must find the same player although the
        // mark has changed.
        me = me.empty() ? id : me;
        EXPECT_EQ(id, me);
        friends.Of("game").script.Next("pvp-arena/finish", {{"error_code", 5}}, 3);
        // Raises the expected score and reports the new total in one step.
        Arena().EndBattleWithInfiniteEnergy(true, cups += 10);
        stage.Advance(Seconds(1));
        Open(false, 60);
        // Emptied while the player is at his own services, so the next visit to his friends can
        // deliver the victory.
        while (friends.Of("game").script.Take("pvp-arena/finish")) {
        }
    }
    // With no former mark to link it to the known services, this mark makes the same server a
    // stranger to the game.
    friendsMark = "sha256//a stranger's";
    friendsFormerMark = "";
    Open(true, 60);
    // The last victory, 130, must be held back from a stranger, so the score stays at 120.
    EXPECT_EQ(Cups(friends), cups - 10);
}

// The player joins his friends' services before his own have said whether his paid order was carried out.
TEST_F(ChangeOfServicesTest, OtherServicesDoNotDecideAboutAnOrder) {
    constexpr int purse = 100, price = 30;
    framework::StartedGame::WaitForMenu(stage);
    CrystalController::Get().Add(purse);
    // The answer takes 60 seconds but the game runs for one, so it closes with the order
    // undecided.
    own.Of("game").script.Next("player/activate-leagues", {{"$delay", 60}});
    stage.app->Start(PayForVisit(price));
    stage.Advance(Seconds(1));
    // Two visits to the friends, one home and one more away. The purse must show 100 - 30 = 70
    // throughout: no refund while the order is open, and no second charge once he is back.
    for (const bool withFriends : {true, true, false, true}) {
        Open(withFriends, 3 * 24 * 3600);
        EXPECT_EQ(Crystals(), purse - price);
    }
}

TEST_F(ChangeOfServicesTest, AGiftIsPaidEvenIfThePlayerChangesServices) {
    framework::StartedGame::WaitForMenu(stage);
    MetaMoneyController::Get().Add(1'000);
    auto& clans = dynamic_cast<services::Clans&>(own.Of("clans"));
    const std::string leader = dynamic_cast<services::GameServer&>(own.Of("game")).Create({}).id,
                      id = framework::PlayerProfileCache::Get().LocalPlayer().Id();
    // A copy, which changes nothing at the services until Put writes it back.
    services::Player me = *clans.players.Find(id);
    me.clanId = clans.Create({.leaderId = leader, .clan = {.Title = "Owls"}}).Id;
    me.role = static_cast<int>(remote::ClanRole::Member);
    clans.players.Put(me);
    // The clan was written straight into the services, so the game has to ask again before it can
    // send anything.
    framework::ClanCore::Get().Validate();
    stage.Advance(Seconds(2));
    // The id of this line serves as the request id of the gift, which ties the gift to the
    // leader's wish.
    const std::int64_t wish =
        clans.chat.lines.Put({.item = {.date = static_cast<std::int64_t>(stage.utc),
                                       .playerId = leader,
                                       .type = static_cast<int>(remote::ClanChatFeedItemType::ResourceRequest),
                                       .info = {.resourceId = -1, .value = 200}},
                              .clanId = me.clanId});
    own.Of("clans").script.Next("clan-user/give-resource", {{"$delay", 60}});
    framework::ClanCore::Get().Modules.Get<framework::Warehouse>()->SendResource(
        {.requestId = std::to_string(wish), .resourceId = -1, .value = 200});
    stage.Advance(Seconds(1));
    // The gift of 200 lowers the balance from 1000 to 980. The turns below mean nothing unless it
    // was taken, hence ASSERT.
    ASSERT_EQ(MetaMoneyController::Get().DirectValue(), 980);
    for (const bool withFriends : {true, true, false, true}) {
        Open(withFriends, 3600);
        framework::ClanCore::Get().Validate();
        stage.Advance(Seconds(2));
        // The count at his own services must stay at 1, so asking again after his return may not
        // give twice.
        EXPECT_EQ(clans.players.Find(id)->given, 1);
        // A balance back at 1000 would mean that the gift was refunded although it was given.
        EXPECT_LT(MetaMoneyController::Get().DirectValue(), 1'000) << withFriends;
    }
}

// The friends' services must not get the player's key for his own services, because whoever runs them can read the
// copies of castles that are stored there.
TEST_F(ChangeOfServicesTest, OtherServicesDoNotGetThePlayersKey) {
    // Reads the key afresh at each call, since it changes with the services.
    const auto key = [] { return framework::Servers::Get().playerKey; };
    framework::StartedGame::WaitForMenu(stage);
    framework::Register(stage);
    const std::string atHome = key();
    for (int week = 0; week < 2; ++week) {
        Open(true, 7 * 24 * 3600);
        // A different value each week, so the two saves are not alike.
        Saves::Get().PutInt("gold", week);
        Saves::Get().Save();
        stage.Advance(Seconds(3));
        std::string told;
        framework::QNGC::Feature<framework::SaveExchangeFeature>()->ExportCurrentSave("a castle for both of us",
                                                                                      [&] { told = "kept"; }, {});
        stage.Advance(Seconds(3));
        EXPECT_EQ(told, "kept");
        Open(false, 60);
        EXPECT_EQ(key(), atHome);
    }
    const std::string copies = framework::KeptCopies(folders[1].Path());
    EXPECT_EQ(copies.find(atHome), copies.npos);
    // The first and last match differ only if there are at least two, which proves that the search
    // for the key above had real copies to look through.
    EXPECT_NE(copies.find("playerData"), copies.rfind("playerData")) << "there are several";

    Open(true, 60);
    const std::string there = key();
    framework::QNGC::Feature<framework::SaveExchangeFeature>()->ImportSave("a castle for both of us", {});
    // The import ends the running game, and Open may start it again only after that.
    ASSERT_TRUE(stage.Until([this] { return !stage.app; }));
    Open(true, 60);
    // Importing a castle must not replace the key that he uses at these services.
    EXPECT_EQ(key(), there);
    Open(false, 60);
    EXPECT_EQ(key(), atHome) << "the castle is the same, and he is himself";
}

TEST_F(ChangeOfServicesTest, TheRewardForAnInvitationWaitsUntilThePlayerIsBack) {
    framework::StartedGame::WaitForMenu(stage);
    const std::string id = framework::PlayerProfileCache::Get().LocalPlayer().Id();
    auto& referrals = dynamic_cast<services::Referrals&>(own.Of("referrals"));
    referrals.arrivals = {{id, "100001", 1'900'000'000}};
    // Holds back the answer, so the game closes without knowing whether the reward was granted.
    referrals.script.Next("player/take-reward-for-list", {{"$delay", 60}});
    // The reward is named by the player's id and the newcomer's, joined by a dash, and must match
    // the arrival entered above.
    framework::QNGC::Feature<framework::ReferralsFeature>()->TakeInviteReward(id + "-100001");
    stage.Advance(Seconds(1));
    Open(true, 3600);
    // An hour is far longer than the delay, yet nothing may be credited while he is with other
    // services.
    EXPECT_EQ(Crystals(), 0);
    Open(false, 3600);
    // These 60 are crystals and have nothing to do with the delay of 60 seconds.
    EXPECT_EQ(Crystals(), 60);
}

}  // namespace
}  // namespace game
