/*
 * Plays actions of the player in a started game and checks that they are kept completely or not at
 * all when the game is killed, the disk is full, an answer gets lost or a second device takes
 * part. The kill tests share one pattern: engine::Moments records states of the data folder while
 * the action runs; then the app is destroyed, the folder is put back to one of these states, the
 * game starts from it, and the result is compared with what is allowed. The local services aren't
 * rolled back with the folder.
 */
#include <nlohmann/json.hpp>
#include <ostream>

#include "engine/data/JsonArchive.h"
#include "engine/data/TempFolder.h"
#include "engine/phone/PhoneScript.h"
#include "foundation/Operation.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/backend/network/Servers.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/Warehouse.h"
#include "framework/core/Pay.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/quests/QuestsFeature.h"
#include "framework/quests/battlepass/BattlePassInstance.h"
#include "game/arena/ArenaManager.h"
#include "game/arena/SeasonPass.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/GameOverController.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/OfferRewards.h"
#include "game/goods/PerksController.h"
#include "game/goods/UnitsCards.h"
#include "game/goods/chests/FreeChests.h"
#include "game/goods/chests/MenuChests.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/players/PlayerController.h"
#include "game/players/PlayerData.h"
#include "game/progress/Campaign.h"
#include "game/progress/Saves.h"
#include "game/ui/meta/houses/TownHall.h"
#include "game/ui/meta/houses/cards/CardState.h"
#include "game/units/MapObject.h"
#include "remote/Backend.h"
#include "services/Backend.h"
#include "services/GameServer.h"
#include "tests/framework/started/Registered.h"
#include "tests/framework/started/StartedGame.h"
#include "tests/moments/Moments.h"

namespace game {
namespace {

constexpr int fighter = 101;

const ModelSpawnMapObject& Fighter() { return *MainGameData::Get().FindUnitOrBuildingModelById(fighter); }

framework::QuestsFeature& Quests() { return *framework::QNGC::Feature<framework::QuestsFeature>(); }
// The progress is meant to exceed what any quest asks for, so that its reward can be taken. The
// loop runs over a copy, as an update may change the list of active quests.
void FinishToday() {
    for (const framework::QuestPtr& quest : std::vector(Quests().FindBlock("daily_pack")->ActiveQuests()))
        Quests().UpdateQuest(quest->Id(), 1'000'000);
}
// Takes the first reward that can be taken and stops there, so three calls take three rewards.
// Without such a quest nothing happens.
void TakeOneOfToday() {
    for (const framework::QuestPtr& quest : std::vector(Quests().FindBlock("daily_pack")->ActiveQuests()))
        if (quest->QuestRewardStatus() == framework::QuestRewardStatus::CanTake)
            return Quests().TakeReward(*quest);
}

void Win(engine::Stage& stage, const std::shared_ptr<BattleSettings>& battle) {
    BattleManager::Get().StartBattle(battle);
    ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
    BattleManager::Get().GameOver(GameOverState::Win, GameOverStatus::CastleDestroyed);
}

framework::Warehouse& ClanStore() { return *framework::ClanCore::Get().Modules.Get<framework::Warehouse>(); }

// One action and what it needs. prepare runs once and is saved before the recording starts; act
// runs while it is recorded, and again after a restart that lost it; isDone asks the restarted
// game as well. The functions are plain pointers and can't capture anything, so whatever they tell
// each other has to be in the state of the game or its services.
struct Deed {
    const char* name;
    void (*prepare)();
    void (*act)(engine::Stage& stage);
    bool (*isDone)();
};
// googletest finds PrintTo by argument lookup and shows the parameter with it; otherwise it would
// print the bytes of the struct.
void PrintTo(const Deed& deed, std::ostream* out) { *out << deed.name; }

const Deed deeds[] = {
    {"card",
     [] {
         MetaMoneyController::Get().Add(100'000);
         UnitsCards::AddUnitCard(fighter, 1'000);
     },
     [](auto&) { EXPECT_TRUE(CardState(Fighter()).NextStep().Buy()); },
     [] { return CardState(Fighter()).Level() > 1; }},
    {"castle", [] { MetaMoneyController::Get().Add(100'000); },
     [](auto&) { EXPECT_TRUE(TownHall().UpgradeParam(TownHall::Strengths[0]).Buy()); },
     [] { return TownHall().Level(TownHall::Strengths[0]) > 1; }},
    {"free chest", [] {}, [](auto&) { EXPECT_TRUE(FreeChests::OpenChest(ArenaChestCycle::Bonus)); },
     [] { return !FreeChests::IsReady(ArenaChestCycle::Bonus); }},
    {"won chest",
     [] {
         // The waiting time is bought off here already, so the recorded deed is the opening alone
         // and not the spending of crystals.
         EXPECT_TRUE(MenuChests::Add(2));
         CrystalController::Get().Add(1'000);
         MenuChests::StartChestWait(0);
         EXPECT_TRUE(MenuChests::OpenNow(0).Buy());
     },
     [](auto&) { EXPECT_TRUE(MenuChests::OpenChest(0)); }, [] { return !MenuChests::At(0); }},
    {"gift", [] {},
     [](auto&) {
         // The mark and the three rewards are separate changes. isDone reads the mark, so a save
         // that has only one of the two matches neither the state before nor the state after.
         Saves::Get().PutBoolean("gift_taken", true);
         OfferRewards::Get().Give({{Reward::Gold, 0, 50}, {Reward::Crystals, 0, 5}, {Reward::Cards, fighter, 3}});
     },
     [] { return Saves::Get().GetBoolean("gift_taken"); }},
    {"code",
     [] {
         dynamic_cast<services::Backend&>(services::Local("backend")).codes["GOLD-1"] = {
             {"rts_reward", {{"add", {{"gold", 100}}}}}};
     },
     [](auto&) { framework::QNGC::Feature<framework::ZELKFeature>()->RequestCode("GOLD-1", {}, {}); },
     [] { return MetaMoneyController::Get().DirectValue() > 0; }},
    {"castle of the campaign", [] {}, [](engine::Stage& stage) { Win(stage, BattleSettings::OfCampaign(1)); },
     [] { return Campaign::IsComplete(1); }},
    {"quest", FinishToday, [](auto&) { TakeOneOfToday(); },
     [] { return Quests().FindBlock("daily_pack")->RewardsCount() < 4; }},
    {"chest of keys",
     [] {
         FinishToday();
         for (int i = 0; i < 3; ++i)
             TakeOneOfToday();
     },
     [](auto&) { Quests().TakeChestReward("daily_pack"); },
     [] { return !Quests().FindBlock("daily_pack")->QuestBlockChest()->RewardAchieved(); }},
    {"pass", [] { SeasonPass::Running()->AddPoints(200); },
     [](auto&) {
         SeasonPass::Running()->TakeReward({false, 1});
     },
     [] {
         return SeasonPass::Running()->CheckRewardTaken({false, 1});
     }},
    {"skipped stage", [] { CrystalController::Get().Add(100); },
     [](auto&) { SeasonPass::Running()->TryPurchaseSkipStage({}, {}); },
     [] { return SeasonPass::Running()->Level() > 1; }},
    {"a friend's gold",
     [] {
         // The donation enters the warehouse through DescribeState, as if it came from a save, so
         // no other clan member has to take part.
         const engine::Json kept = {{"in_dnts",
                                     {{{"donation_id", "5"},
                                       {"value", 20},
                                       {"resource_id", -1},
                                       {"grab_time", framework::TimeModule::ActualTime()}}}}};
         engine::JsonReader reader(kept, "a save");
         ClanStore().DescribeState(reader);
     },
     [](auto&) { ClanStore().SendAllIncomingDonationsToGame(); },
     [] { return ClanStore().IncomingDonations().empty(); }},
};

class DeedsTest : public framework::StartedGame, public testing::WithParamInterface<Deed> {
public:
    // The base starts the game first, since prepare uses its controllers. Keep then saves the
    // preparation, so that the earliest recorded moment has it already.
    void SetUp() override {
        StartedGame::SetUp();
        GetParam().prepare();
        Keep();
    }
    // Asks for a save and lets a second of the game pass, so that whatever follows from the save
    // happens while Moments still records.
    void Keep() {
        Saves::Get().Save();
        stage.Advance(engine::Seconds(1));
    }
    // Puts the player's goods and the deed's own mark into one text, so that a single comparison
    // finds a half-done deed. An empty chest place counts as 0. If the gift's 50 gold came without
    // its mark, the sum would be new but ", done" would be missing, and the text would equal
    // neither of the two allowed.
    static std::string Possessions() {
        std::string all = MetaMoneyController::Get().DirectValue().ToString() + " gold, " +
                          CrystalController::Get().DirectValue().ToString() + " crystals, " +
                          PerksController::Get().DirectValue().ToString() + " points, chests";
        for (int place = 0; place < MenuChests::Places(); ++place)
            all += " " + std::to_string(MenuChests::At(place) ? MenuChests::At(place)->Id : 0);
        const framework::BattlePassInstance& pass = *SeasonPass::Running();
        all += ", pass " + std::to_string(pass.Level()) + " " + std::to_string(pass.Points()) + ", cards";
        for (const ModelMapObject* model : MainGameData::Get().ReturnListByType(TypeMapObject::Unit))
            all += " " + std::to_string(UnitsCards::GetUnitCard(model->idObject));
        return all + (GetParam().isDone() ? ", done" : "");
    }

    // A copy, because the tests destroy the app that holds the options.
    const std::filesystem::path data = stage.app->Options().data;
};

TEST_P(DeedsTest, ADeedIsDoneCompletelyOrNotAtAllIfTheGameIsKilled) {
    const std::string before = Possessions();
    engine::Moments moments(data);
    GetParam().act(stage);
    Keep();
    moments.Stop();
    const std::string after = Possessions();
    ASSERT_TRUE(GetParam().isDone());
    ASSERT_GT(moments.Count(), 2u);
    for (std::size_t i = 0; i < moments.Count(); ++i) {
        // The app has to be gone before the folder is rolled back, or it could still write into
        // the older state. Only then may Restart read the folder.
        stage.app.reset();
        moments.GoBackTo(i);
        stage.Restart();
        WaitForMenu(stage);
        const std::string now = Possessions();
        EXPECT_TRUE(now == after || now == before) << "moment " << i << ": " << now << "\nnot " << after;
        if (!GetParam().isDone()) {  // the action was lost, and the player must be able to repeat it
            GetParam().act(stage);
            Keep();
            EXPECT_TRUE(GetParam().isDone()) << "moment " << i;
        }
    }
}

// In memory the deed succeeds, but nothing reaches the disk: the player is told once, and after a
// restart he has what he had before. With room again the same deed must work and last.
TEST_P(DeedsTest, ADeedWorksOnAFullDisk) {
    const std::string before = Possessions();
    {
        const engine::FullDisk full;
        GetParam().act(stage);
        Keep();
        EXPECT_TRUE(GetParam().isDone());
        EXPECT_EQ(TextOf("Error/Panel/Ribbon/Title"), "Phone is full");
        Tap("Error/Panel/Buttons/Yes");
        Keep();
        EXPECT_EQ(TextOf("Error/Panel/Ribbon/Title"), "") << "once is enough";
        stage.Restart();
        WaitForMenu(stage);
        EXPECT_EQ(Possessions(), before);
    }
    stage.TakeErrors();
    GetParam().act(stage);
    Keep();
    stage.Restart();
    WaitForMenu(stage);
    EXPECT_TRUE(GetParam().isDone()) << "there is room again";
}

INSTANTIATE_TEST_SUITE_P(Each, DeedsTest, testing::ValuesIn(deeds));

class RatedBattleTest : public framework::StartedGame {
public:
    void SetUp() override {
        StartedGame::SetUp();
        Saves::Get().PutInt("tutorial_arena_number", 99);
        framework::Register(stage);
        ASSERT_TRUE(stage.Until([] { return framework::QNGC::Feature<framework::PVPArenaFeature>()->Active(); }));
        stage.Advance(engine::Seconds(1));
    }
    static services::GameServer& Server() { return dynamic_cast<services::GameServer&>(services::Local("game")); }
    // A copy of what the server stores, not a view of it: a test may change it and has to put it
    // back with players.Put.
    static services::Player Me() {
        return *Server().players.Find(framework::PlayerProfileCache::Get().LocalPlayer().Id());
    }
    void Begin() {
        BattleManager::Get().StartBattle(OfArena());
        ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
        stage.Advance(engine::Seconds(1));
    }
    void Win() {
        const auto enemy = BattleManager::GetEnemyPlayers(*BattleManager::ThisPlayer(), false).front();
        MapObject& castle = *enemy->PlayerController->FirstCastle();
        // Takes all the castle's health, so the battle ends by its own course and not by a call of
        // GameOver.
        castle.DecrementHp(castle.Health.Hp, false);
        stage.Advance(engine::Seconds(0.5f));
        // The battle is paused until the player has read the alert.
        if (TextOf("Error/Panel/Ribbon/Title") == "Phone is full")
            Tap("Error/Panel/Buttons/Yes");
        ASSERT_TRUE(stage.Until([] { return BattleManager::BattleState() == BattleState::Ended; }));
        stage.Advance(engine::Seconds(3));
    }
    // Bots fill the free places, so no second player is needed. RatingGame makes the result count
    // in cups all the same, though the mode is PvE.
    static std::shared_ptr<BattleSettings> OfArena() {
        BattleDefinition battle;
        battle.GameMode = GameMode::PvE;
        battle.CastleConfig = ArenaManager::GetArenaCastleConfigByWeights();
        battle.RatingGame = true;
        battle.ArenaId = 1;
        auto settings = std::make_shared<BattleSettings>(battle);
        settings->AutoTeamPlayers({.playersData = {PlayerData::GetMyPlayerData()}, .fillPlayerSlotsWithBots = true});
        return settings;
    }
};

// The cups on the server must match the rewards in the save.
TEST_F(RatedBattleTest, ABattleIsCompletelyWonOrLostIfTheGameIsKilled) {
    const std::filesystem::path data = stage.app->Options().data;
    services::GameServer& server = Server();
    services::Player before = Me();
    before.score = 200;  // cups that he can lose
    server.players.Put(before);
    auto& arena = *framework::QNGC::Feature<framework::PVPArenaFeature>();
    // The score was changed on the server only, so the game has to fetch it before the battle
    // begins.
    arena.SynchronizeState(false, true);
    ASSERT_TRUE(stage.Until([&] { return arena.ActualState()->PlayerPoints == before.score; }));

    server.script.Next("pvp-arena/finish", "silent");  // the server hears of the battle only after the restart
    engine::Moments moments(data);
    Begin();
    Win();
    moments.Stop();

    // Gets one letter for each run of equal outcomes: moments that give --llww become -lw. A
    // victory that fell back to a defeat at a later moment would show as -lwl and fail.
    std::string outcomes;
    for (std::size_t i = 0; i < moments.Count(); ++i) {
        stage.app.reset();
        moments.GoBackTo(i);
        // The previous restart may have reported a result, so the player on the server goes back
        // to 200 cups as well.
        server.players.Put(before);
        stage.Restart();
        WaitForMenu(stage);
        stage.Advance(engine::Seconds(3));
        const int cups = Me().score - before.score;
        const bool hasChest = MenuChests::At(0), hasGold = MetaMoneyController::Get().DirectValue() > 0;
        EXPECT_EQ(hasChest, cups > 0) << "moment " << i;
        EXPECT_EQ(hasGold, cups > 0) << "moment " << i;
        const char outcome = cups > 0 ? 'w' : cups < 0 ? 'l' : '-';
        if (!outcomes.ends_with(outcome))
            outcomes += outcome;
    }
    EXPECT_EQ(outcomes, "-lw") << "not begun, left, won";
}

// The disk was full when the player won, so his device notes a defeat. Only the server knows of the victory.
TEST_F(RatedBattleTest, AVictoryOnAFullDiskCounts) {
    const int before = Me().score;
    Begin();
    {
        const engine::FullDisk full;
        Win();
        // The restart still happens on the full disk; there is room again only when the block
        // ends.
        stage.Restart();
    }
    stage.TakeErrors();
    // The first round shows that the victory arrives although the disk never had it, the second
    // that it has been saved since.
    for (int start = 0; start < 2; ++start) {
        WaitForMenu(stage);
        stage.Advance(engine::Seconds(3));
        EXPECT_GT(Me().score, before);
        EXPECT_EQ(PlayerData::GetMyPlayerData()->Rating(), Me().score);
        EXPECT_TRUE(MenuChests::At(0));
        EXPECT_GT(MetaMoneyController::Get().DirectValue(), 0);
        stage.Restart();
    }
}

class PayTest : public framework::StartedGame, public foundation::OperationOwner {
public:
    static constexpr int purse = 100, price = 30;

    // Stands for any paid work. The request goes out as soon as the operation starts, as Pay
    // demands.
    foundation::Operation<> Buy() {
        co_return co_await framework::Servers::Get().Ask(
            remote::ActivateLeagues{.playerId = framework::PlayerProfileCache::Get().LocalPlayer().Id()});
    }
    foundation::Operation<> BuyLate() {
        co_await engine::NextFrame();
        co_return co_await Buy();
    }
    // isOver says that the order is settled, not that it succeeded: it is set after a refusal too.
    engine::Task<> Visit() {
        isOver = false;
        co_await framework::Pay({.price = price, .isAskedFor = false}, [this] { return Buy(); });
        isOver = true;
    }
    static int Crystals() { return static_cast<int>(CrystalController::Get().DirectValue().ToLong()); }

    bool isOver = false;
};

TEST_F(PayTest, APlayerPaysOnlyForCompletedOrdersIfTheGameIsKilled) {
    const std::filesystem::path data = stage.app->Options().data;
    engine::Script& script = services::Local("game").script;
    CrystalController::Get().Add(purse);
    Saves::Get().Save();
    stage.Advance(engine::Seconds(1));
    // The cases build on one another, each starting with the crystals that the one before left:
    // 100, 100, 100, 100, 70. In the fourth the server does the work but answers too late for the
    // game to hear it, so the price stays paid: 70. The fifth leaves 100 - 2 * 30 = 40.
    const struct {
        engine::Json answer;
        int left;
        const char* what;
    } cases[] = {{{{"error_code", 5}, {"$delay", 1}}, purse, "refused"},
                 {{{"$status", 503}, {"$delay", 1}}, purse, "broken"},
                 {"silent", purse, "silent"},
                 {{{"$delay", 12}}, purse - price, "done, but the answer is lost"},
                 {{{"$delay", 1}}, purse - 2 * price, "done"}};
    int before = purse;
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        script.Next("player/activate-leagues", c.answer);
        engine::Moments moments(data);
        stage.app->Start(Visit());
        // After five frames the answer is still out, yet the price is gone already: the crystals
        // are set aside before the outcome is known.
        stage.Frames(5);
        EXPECT_EQ(Crystals(), before - price) << "nothing else is bought with them";
        Saves::Get().Save();  // as if something else saved the game at this moment
        ASSERT_TRUE(stage.Until([this] { return isOver; }));
        EXPECT_EQ(Crystals(), c.left);
        stage.Advance(engine::Seconds(1));
        moments.Stop();
        ASSERT_GT(moments.Count(), 2u);
        // Once a moment leads to the paid order, later ones must not lead back to the fuller
        // purse. For orders that failed both sums are equal, so each moment has to give the price
        // back.
        bool isOrdered = false;
        for (std::size_t i = 0; i < moments.Count(); ++i) {
            stage.app.reset();
            moments.GoBackTo(i);
            stage.Restart();
            WaitForMenu(stage);
            stage.Advance(engine::Seconds(1));
            EXPECT_TRUE(Crystals() == c.left || (Crystals() == before && !isOrdered))
                << "moment " << i << ": " << Crystals();
            isOrdered = isOrdered || Crystals() == c.left;
        }
        EXPECT_EQ(Crystals(), c.left);
        before = c.left;
    }
}

// A request that isn't sent at once would lack the order's number. If its answer got lost, the player would get the
// service for free.
TEST_F(PayTest, PaidWorkMustAskItsServiceAtOnce) {
    // The fixture is a parameter and not a capture: a coroutine keeps its parameters in its frame,
    // while captures live in the lambda object and end with it.
    const auto pay = [](PayTest& here) -> engine::Task<> {
        co_await framework::Pay({.price = price, .isAskedFor = false}, [&here] { return here.BuyLate(); });
    };
    CrystalController::Get().Add(purse);
    stage.app->Start(pay(*this));
    EXPECT_EQ(stage.TakeErrors().size(), 1u);
}

TEST_F(PayTest, CrystalsReturnIfAServiceNeverConfirmsTheOrder) {
    engine::Script& script = services::Local("game").script;
    CrystalController::Get().Add(purse);
    script.Next("player/activate-leagues", {{"error_code", 5}});
    // A 404 means that the service doesn't know the question about orders. The refusal alone then
    // decides, and the crystals return.
    script.Next("order/done", {{"$status", 404}});
    stage.app->Start(Visit());
    ASSERT_TRUE(stage.Until([this] { return isOver; }));
    EXPECT_EQ(Crystals(), purse) << "an older one, which has refused";

    script.Next("player/activate-leagues", {{"$status", 503}});
    script.Next("order/done", {{"$status", 503}}, 100);
    stage.app->Start(Visit());
    ASSERT_TRUE(stage.Until([this] { return isOver; }));
    // While no answer about the order can be had, the price stays set aside: 70 crystals after the
    // first two starts. The last start gives up waiting and returns it: 100.
    for (const int days : {0, 14, 17}) {
        stage.Restart(engine::Seconds(days * 86'400));
        WaitForMenu(stage);
        stage.Advance(engine::Seconds(1));
        EXPECT_EQ(Crystals(), days < 17 ? purse - price : purse) << days;
    }
}

class CastleOnTwoDevicesTest : public testing::Test {
public:
    static void SetUpTestSuite() { app::RegisterClasses(); }
    static int Crystals() { return static_cast<int>(CrystalController::Get().DirectValue().ToLong()); }

    // The order of the members matters: signIn uses the folder, and both stages use signIn.
    // Declared first, the folder is also removed last.
    const engine::TempFolder cloud;
    const std::function<void()> signIn = [this] {
        engine::PhoneScript().Next("games/folder", cloud.Path().string(), 0);
    };
    // Two apps in one process. Calls through Get() concern the current one, so MakeCurrent has to
    // precede any work on the other device.
    engine::Stage phone{{.scene = "Start"}, signIn}, tablet{{.scene = "Start"}, signIn};
};

TEST_F(CastleOnTwoDevicesTest, APurchaseOnAnotherDeviceIsKeptIfTheGameIsKilled) {
    phone.app->MakeCurrent();
    framework::StartedGame::WaitForMenu(phone);
    phone.Advance(engine::Seconds(5));
    tablet.app->MakeCurrent();
    tablet.Advance(engine::Seconds(2));
    engine::Finger(*tablet.app).Tap("SaveRestore/Start/Panel/Buttons/Yes");
    framework::StartedGame::WaitForMenu(tablet);
    ShopUtil::Get().BuyProduct("com.castles.game.iap.cr2", {}, {});
    tablet.Advance(engine::Seconds(5));
    const int bought = Crystals();
    ASSERT_GT(bought, 0);

    phone.app->MakeCurrent();
    const std::filesystem::path data = phone.app->Options().data;
    engine::Moments moments(data);
    // On its return the phone has to take over the newer save of the tablet. The recording covers
    // this exchange, in which the purchase could get lost.
    phone.Away(engine::Seconds(8 * 3600));
    phone.Advance(engine::Seconds(3));
    framework::StartedGame::WaitForMenu(phone);
    EXPECT_EQ(Crystals(), bought) << "without a question";
    moments.Stop();
    ASSERT_GT(moments.Count(), 2u);
    for (std::size_t i = 0; i < moments.Count(); ++i) {
        phone.app.reset();
        moments.GoBackTo(i);
        phone.Restart();
        framework::StartedGame::WaitForMenu(phone);
        EXPECT_EQ(Crystals(), bought) << "moment " << i;
    }
}

TEST_F(CastleOnTwoDevicesTest, APurchaseThatArrivesBeforeTheCloudAnswersIsKept) {
    constexpr const char* crystals = "com.castles.game.iap.cr2";
    phone.app->MakeCurrent();
    framework::StartedGame::WaitForMenu(phone);
    // The purchase takes longer than the five seconds that the phone stays in use, so it is still
    // on its way when the tablet takes over the save.
    engine::PhoneScript().Next("billing/buy", {{"after", 7}});
    ShopUtil::Get().BuyProduct(crystals, {}, {});
    phone.Advance(engine::Seconds(5));
    tablet.app->MakeCurrent();
    tablet.Advance(engine::Seconds(2));
    engine::Finger(*tablet.app).Tap("SaveRestore/Start/Panel/Buttons/Yes");
    framework::StartedGame::WaitForMenu(tablet);
    ShopUtil::Get().BuyProduct(crystals, {}, {});
    tablet.Advance(engine::Seconds(5));
    const int bought = Crystals();
    ASSERT_GT(bought, 0);

    phone.app->MakeCurrent();
    // The cloud's list comes late, so the waiting purchase reaches the phone while its save is
    // still the older one.
    engine::PhoneScript().Next("games/list", {{"late", 5}});
    phone.Away(engine::Seconds(1800));
    phone.Advance(engine::Seconds(20));
    framework::StartedGame::WaitForMenu(phone);
    EXPECT_EQ(framework::StartedGame::TextOf(phone, "SaveSelect/Panel/Ribbon/Title"), "");
    // One pack from each device: the phone's own must be added to the tablet's save and not be
    // replaced by it.
    EXPECT_EQ(Crystals(), 2 * bought);
}

}  // namespace
}  // namespace game
