#include <algorithm>
#include <gmock/gmock.h>
#include <string>
#include <utility>

#include "app/Classes.h"
#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "game/ai/ConditionsAndStates.h"
#include "game/ai/FsmAgent.h"
#include "game/ai/FsmState.h"
#include "game/ai/IRootStateAI.h"
#include "game/ai/opponents/CpuRootState.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/GameOverController.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/FsmWeightsPreset.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/map/places/PlaceForUnit.h"
#include "game/players/PlayerControllerAI.h"
#include "game/players/PlayerData.h"
#include "game/start/LoadGameData.h"
#include "game/start/LoaderController.h"
#include "game/units/MapObject.h"
#include "game/units/UpgradeWorker.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/worker/Worker.h"
#include "tests/game/botbattle/BotBattle.h"
#include "tests/game/botbattle/Dawdlers.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

class OpponentTest : public testing::Test {
protected:
    static void SetUpTestSuite() { app::RegisterClasses(); }

    void Begin(int castle, const engine::Asset<FsmData>& graph = {}) {
        engine::NewObject("Loaders")->Add<LoaderController>();
        const auto settings = BattleSettings::OfCampaign(castle);
        for (const auto& member : settings->Players())
            if (graph && member->PlayerType == PlayerType::AI)
                member->BotFsmData = graph;
        BattleManager::Get().StartBattle(settings);
        ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
    }
    static PlayerControllerAI& Opponent() {
        for (const auto& member : BattleManager::Players())
            if (member->PlayerType == PlayerType::AI)
                return dynamic_cast<PlayerControllerAI&>(*member->PlayerController);
        throw engine::Error("nobody to fight against");
    }

    // Begins a battle against an opponent whose graph contains only these states.
    PlayerControllerAI& Meet(const std::string& rootClass, decltype(FsmData::states) states) {
        constexpr int borderPost = 2;
        const auto graph = std::make_shared<FsmData>();
        graph->rootClass = rootClass;
        graph->states = std::move(states);
        Begin(borderPost, graph);
        return Opponent();
    }

    engine::Stage stage{{.seed = 3}, LoadGameData};
};

TEST_F(OpponentTest, DigsAndAttacksUntilTheCastleFalls) {
    constexpr int hungryWall = 16;
    Begin(hungryWall);
    const PlayerControllerAI& opponent = Opponent();
    const int workers = opponent.GetCountsObject("Worker");
    EXPECT_TRUE(stage.Until([&] { return opponent.GetCountsObject("Cave") > 0; }, engine::Seconds(60)));
    stage.Advance(engine::Seconds(60));
    ASSERT_TRUE(BattleManager::IsRunning());
    EXPECT_GT(opponent.GetCountsObject("Worker"), workers);
    EXPECT_GT(opponent.GetCountsObject("Warehouse"), 0);
    EXPECT_GT(opponent.PlayerCraftGold, 0);
    EXPECT_TRUE(stage.Until([] { return !BattleManager::IsRunning(); }, engine::Seconds(300)));
    EXPECT_EQ(GameOverController::Get().State(), GameOverState::Lose);
}

TEST_F(OpponentTest, ItsWorkersGetTheGoldBonusOfItsSettings) {
    const auto greedy = std::make_shared<FsmData>(*LoadFsm(ObjectNameSerialize("CpuLazy", {})));
    greedy->ironBonusCpuHardMin = 7;
    greedy->ironBonusCpuHardMax = 9;
    Begin(0, greedy);
    const auto bag = [](const PlayerController& player) {
        return dynamic_cast<const Worker&>(*player.FindListObjectsByName("Worker")->FirstMapObject()).CraftGold();
    };
    stage.Frames(2);
    const std::int64_t more = bag(Opponent()) - bag(*BattleManager::ThisPlayerController());
    EXPECT_GE(more, 7);
    EXPECT_LE(more, 9);
}

TEST_F(OpponentTest, SendsSomebodyToGuardItsCastle) {
    PlayerControllerAI& opponent =
        Meet("CpuRootState", {{"CpuIdleState", true, false, {{"CpuMoveToTowerState", "always true", 0}}},
                              {"CpuMoveToTowerState", false, false, {{"CpuIdleState", "always true", 0}}}});
    opponent.SpawnObject(*MainGameData::Get().FindUnitOrBuildingModelById(101));
    const auto posts = opponent.FirstCastle()->Owner()->GetBelow<PlaceForUnit>();
    ASSERT_FALSE(posts.empty());
    EXPECT_TRUE(stage.Until(
        [&] {
            return std::ranges::any_of(posts, [&](const PlaceForUnit* post) {
                return std::ranges::any_of(opponent.Fighters(), [post](const FightUnit* unit) {
                    return engine::Distance(unit->Position(), post->Position()) < 0.5f;
                });
            });
        },
        engine::Seconds(30)));
}

TEST_F(OpponentTest, BuildsNoMoreTowersThanAPlayer) {
    Meet("CpuRootState", {{"CpuIdleState", true, false, {{"CpuBuildTowerState", "always true", 0}}},
                          {"CpuBuildTowerState", false, false, {{"CpuIdleState", "always true", 0}}}});
    Opponent().AddMoney(2000);
    stage.Advance(engine::Seconds(1));  // the opponent's castle needs a moment to reach the age with which it begins
    const int most = Opponent().Shop.MaxCount(CategorySpawnObject::Towers);
    EXPECT_TRUE(stage.Until([&] { return Opponent().GetCountsObject("ProtectBuild") == most; }, engine::Seconds(120)));
    stage.Advance(engine::Seconds(40));
    EXPECT_EQ(Opponent().GetCountsObject("ProtectBuild"), most);
}

TEST_F(OpponentTest, InTheArenaItsCastleGrowsToo) {
    engine::NewObject("Loaders")->Add<LoaderController>();
    const auto settings = std::make_shared<BattleSettings>(
        BattleDefinition{.GameMode = GameMode::PvE, .CastleConfig = P::Get().castlesConfig->Arenas[0], .ArenaId = 3});
    settings->AutoTeamPlayers({.playersData = {PlayerData::GetMyPlayerData()}, .fillPlayerSlotsWithBots = true});
    const auto peaceful = std::make_shared<FsmData>(*LoadFsm(ObjectNameSerialize("PvpBuilder", {})));
    for (DataState& state : peaceful->states)  // removes the attacks, so that the battle lasts long enough
        std::erase_if(state.connectStates, [](const TransitionState& way) {
            return way.id == "PvpAttackState" || way.id == "PvpMoveUnitsEnemyCastleState";
        });
    for (const auto& member : settings->Players())
        if (member->PlayerType == PlayerType::AI)
            member->BotFsmData = peaceful;
    BattleManager::Get().StartBattle(settings);
    ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
    const PlayerControllerAI& bot = Opponent();
    EXPECT_TRUE(stage.Until([&] { return bot.CastleLevel() > 0 && bot.GetCountsObject("Warehouse") > 0; },
                            engine::Seconds(200)));
    ASSERT_TRUE(BattleManager::IsRunning());
    EXPECT_GT(bot.PlayerCraftGold, 0);
    EXPECT_GT(bot.AttackedUnits.Count(), 0);
    EXPECT_GT(bot.DefenceUnits.Count(), 0);
}

TEST_F(OpponentTest, BuysUpgrades) {
    PlayerControllerAI& opponent = Meet("CpuRootState", {{"CpuUseUpgradeState", true, false, {}}});
    const InfoUpgrade& picks =
        *MainGameData::Get().FindUpgradeById(static_cast<int>(P::Get().config->Data.OrderBotUpgradeId.front()));
    opponent.DecrementMoney(opponent.GetMoneyPlayer().ToLong());
    stage.Frames(5);
    EXPECT_EQ(opponent.UpgradeWorker()->GetStateUpgrade(picks).level, 0) << "it cannot pay";
    const std::int64_t price = opponent.UpgradeWorker()->TryGetNextUpgrade(picks)->priceUpgrade;
    opponent.AddMoney(price + 1);
    stage.Frames(5);
    EXPECT_EQ(opponent.UpgradeWorker()->GetStateUpgrade(picks).level, 1);
    EXPECT_EQ(opponent.GetMoneyPlayer(), 1);
}

// An arena bot usually keeps enough money for its next mine. Otherwise both players could run out of gold and units,
// and the battle would never end.
TEST_F(OpponentTest, InTheArenaItKeepsEnoughGoldForAMine) {
    PlayerControllerAI& bot = Meet("PvpRootState", {{"PvpSpawnUnitState", true, false, {}}});
    const std::int64_t mine = bot.Shop.PriceOf(*PlayerControllerAI::FindCard(CategorySpawnObject::Cave));
    const int before = bot.CountSquads();
    bot.DecrementMoney(bot.GetMoneyPlayer().ToLong());
    bot.AddMoney(mine);
    stage.Advance(engine::Seconds(10));
    EXPECT_EQ(bot.CountSquads(), before);
    bot.AddMoney(mine);
    EXPECT_TRUE(stage.Until([&] { return bot.CountSquads() > before; }, engine::Seconds(10)));
    EXPECT_GE(bot.GetMoneyPlayer().ToLong(), mine);
}

// If the opponent's squads only guarded their castle, a single scout could hold them back during the whole battle.
TEST_F(OpponentTest, ItsArmyDrivesAScoutAwayFromItsCastleFirst) {
    PlayerControllerAI& opponent = Meet("CpuRootState", {{"CpuSquadAttackState", true, false, {}}});
    PlayerController& player = *BattleManager::ThisPlayerController();
    const ModelSpawnMapObject& fighter = *MainGameData::Get().FindUnitOrBuildingModelById(101);
    const engine::Vec3 home = opponent.FirstCastle()->Position();
    opponent.SpawnObject(fighter);
    const engine::Ref<MapObject> scout = &player.SpawnOne(fighter, {.position = home - engine::Vec3(25, 0)});
    EXPECT_TRUE(stage.Until([&] { return !scout; }, engine::Seconds(30)));
}

TEST_F(OpponentTest, WhileItsCastleIsAttackedItDefendsAndBuildsInTurns) {
    PlayerControllerAI& opponent = Meet("CpuRootState", {{"CpuIdleState", true, false, {}}});
    stage.Frames(5);
    IAICondition& isAttacked = *ConditionsAndStates::Get().Find("castle attacked");
    std::string looks;
    const auto look = [&] {
        looks += isAttacked.Check(opponent.Owner()->Get<FsmAgent>()->RootStateAi.get(), {}) ? "fight " : "build ";
    };
    look();
    const engine::Vec3 home = opponent.FirstCastle()->Position();
    const ModelSpawnMapObject& fighter = *MainGameData::Get().FindUnitOrBuildingModelById(101);
    MapObject& enemy =
        BattleManager::ThisPlayerController()->SpawnOne(fighter, {.position = home - engine::Vec3(25, 0)});
    stage.Frames(2);
    for (int i = 0; i < 5; ++i)
        look();
    engine::DestroyNow(enemy.Owner());
    look();
    look();
    EXPECT_EQ(looks, "build build fight build fight build fight build ");
}

TEST_F(OpponentTest, OneScoutDoesNotDelayAWave) {
    constexpr int squads = 4;
    PlayerControllerAI& opponent =
        Meet("CpuRootState", {{"CpuIdleState", true, false, {}}, {"CpuSquadAttackState", false, false, {}}});
    const ModelSpawnMapObject& fighter = *MainGameData::Get().FindUnitOrBuildingModelById(101);
    const engine::Vec3 home = opponent.FirstCastle()->Position();
    for (int i = 0; i < squads; ++i)
        opponent.SpawnObject(fighter);
    BattleManager::ThisPlayerController()->SpawnOne(fighter, {.position = home - engine::Vec3(35, 0)});
    stage.Advance(engine::Seconds(0.5f));
    auto& mind = *opponent.Owner()->Get<FsmAgent>();
    const auto& root = dynamic_cast<const CpuRootState&>(*mind.RootStateAi);
    ASSERT_EQ(root.FindEnemiesNearCastle(40).size(), 1u);
    const int wanted = root.CountSpawnSquad;
    mind.SetActiveState("CpuSquadAttackState");
    stage.Advance(engine::Seconds(0.5f));
    EXPECT_EQ(root.CountSpawnSquad, wanted + 1) << "it grows with each wave";
}

TEST_F(OpponentTest, APatrolLastsThreeSecondsOverAllItsVisits) {
    PlayerControllerAI& opponent =
        Meet("CpuRootState", {{"CpuIdleState", true, false, {}}, {"CpuMainAttackState", false, false, {}}});
    stage.Frames(5);
    auto& mind = *opponent.Owner()->Get<FsmAgent>();
    const auto& root = dynamic_cast<const CpuRootState&>(*mind.RootStateAi);
    mind.SetActiveState("CpuMainAttackState");
    stage.Advance(engine::Seconds(2));
    mind.SetActiveState("CpuIdleState");
    stage.Advance(engine::Seconds(4));
    EXPECT_FALSE(root.IsEndPatrol);
    mind.SetActiveState("CpuMainAttackState");
    stage.Advance(engine::Seconds(0.8f));
    EXPECT_FALSE(root.IsEndPatrol);
    stage.Advance(engine::Seconds(0.5f));
    EXPECT_TRUE(root.IsEndPatrol);
}

TEST_F(OpponentTest, BuildsABiggerCastleWhenItsArmyIsFull) {
    const auto graph = std::make_shared<FsmData>();
    graph->rootClass = "CpuRootState";
    graph->paramsFsm = {{"E", "1"}};
    graph->states = {{"CpuUseFastUpgradeState", true, false, {}}};
    Begin(0, graph);
    PlayerControllerAI& opponent = Opponent();
    opponent.AddMoney(5000);
    stage.Advance(engine::Seconds(20));
    EXPECT_EQ(opponent.CastleLevel(), 0) << "it still has room for squads";
    while (opponent.CountSquads() < opponent.Shop.MaxCount(CategorySpawnObject::Units))
        opponent.SpawnObject(*MainGameData::Get().FindUnitOrBuildingModelById(101));
    stage.Advance(engine::Seconds(20));
    EXPECT_EQ(opponent.CastleLevel(), 1);
    while (opponent.CountSquads() < opponent.Shop.MaxCount(CategorySpawnObject::Units))
        opponent.SpawnObject(*MainGameData::Get().FindUnitOrBuildingModelById(101));
    stage.Advance(engine::Seconds(20));
    EXPECT_EQ(opponent.CastleLevel(), 1) << "its graph says how often";
}

TEST_F(OpponentTest, ItBuysNothingAfterItsCastleHasFallen) {
    constexpr int twoLords = 17;
    Begin(twoLords);
    stage.Advance(engine::Seconds(10));
    MapObject& castle = *Opponent().FirstCastle();
    castle.DecrementHp(castle.Health.Hp, false);
    stage.Advance(engine::Seconds(15));  // units that were paid for before the castle fell still appear
    const auto count = [] { return Opponent().CountSquads() + Opponent().GetCountsObject("Worker"); };
    const int before = count();
    stage.Advance(engine::Seconds(60));
    EXPECT_TRUE(BattleManager::IsRunning());
    EXPECT_LE(count(), before);
    EXPECT_TRUE(Opponent().Shop.Preparations().empty());
}

TEST_F(OpponentTest, DrawsOnlyCardsThatItsCastleHasUnlocked) {
    Begin(2);
    constexpr int fighter = 101, wizard = 121;
    const ModelSpawnMapObject* card = Opponent().DrawCard({{wizard, 1, 1000}, {fighter, 1, 1}});
    ASSERT_TRUE(card);
    EXPECT_EQ(card->idObject, fighter);
    EXPECT_TRUE(Opponent().IsLastSpawnObjectLockByCastle) << "so it wants that castle";
}

TEST(BotBattleTest, NoWorkerOrFighterStandsIdle) {
    constexpr int openMeadow = 101, longEnough = 130;
    BotBattle battle(openMeadow, {"PvpMaster", "PvpBuilder"}, 2);
    battle.Advance();
    for (PlayerControllerAI* side : battle.Sides())
        EXPECT_TRUE(side->FindVisiblePlaceForCave()) << "everybody knows the land around his own castle";
    Dawdlers dawdlers(battle);
    while (!battle.IsOver() && battle.Time() < longEnough) {
        battle.Advance();
        dawdlers.Look();
    }
    EXPECT_THAT(dawdlers.Faults(), testing::IsEmpty());
    for (const PlayerControllerAI* side : battle.Sides())
        EXPECT_GT(side->PlayerCraftGold, 0);
}

// A transition with an unknown condition would be ignored silently.
TEST_F(OpponentTest, GraphsNameOnlyKnownStatesAndConditions) {
    for (const char* name : {"CpuNovice", "CpuLazy", "CpuRusher", "CpuBuilder", "CpuMaster", "PvpNovice", "PvpPupil",
                             "PvpLazy", "PvpRusher", "PvpBuilder", "PvpMaster"}) {
        const engine::Asset<FsmData> graph = LoadFsm(ObjectNameSerialize(name, {}));
        ASSERT_TRUE(graph) << name;
        EXPECT_TRUE(graph->GetRootState());
        for (const DataState& state : graph->states) {
            EXPECT_TRUE(graph->CreateFsmState(state));
            for (const TransitionState& way : state.connectStates) {
                EXPECT_TRUE(ConditionsAndStates::Get().Find(way.conditionId)) << name << ": " << way.conditionId;
                EXPECT_TRUE(std::ranges::count(graph->states, way.id, &DataState::nameState)) << name << ": " << way.id;
            }
        }
    }
}

}  // namespace
}  // namespace game
