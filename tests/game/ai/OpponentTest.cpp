#include <algorithm>
#include <gtest/gtest.h>

#include "app/Classes.h"
#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "engine/stage/Stage.h"
#include "game/ai/ConditionsAndStates.h"
#include "game/ai/FsmState.h"
#include "game/ai/IRootStateAI.h"
#include "game/common/P.h"
#include "game/data/CastlesConfig.h"
#include "game/data/FsmWeightsPreset.h"
#include "game/flow/BattleManager.h"
#include "game/flow/BattleSettings.h"
#include "game/flow/GameOverController.h"
#include "game/flow/LoadGameData.h"
#include "game/flow/LoaderController.h"
#include "game/players/PlayerControllerAI.h"
#include "game/players/PlayerData.h"

namespace game {
namespace {

// A battle of the campaign against a player who does nothing.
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

    engine::Stage stage{{.seed = 3}, LoadGameData};
};

TEST_F(OpponentTest, DigsAndAttacksUntilTheCastleFalls) {
    constexpr int riverFort = 4;
    Begin(riverFort);
    const PlayerControllerAI& opponent = Opponent();
    const int workers = opponent.GetCountsObject("Worker");
    stage.Advance(engine::Seconds(120));
    ASSERT_TRUE(BattleManager::IsRunning());
    EXPECT_GT(opponent.GetCountsObject("Worker"), workers);
    EXPECT_GT(opponent.GetCountsObject("Cave"), 0);
    EXPECT_GT(opponent.GetCountsObject("Warehouse"), 0);
    EXPECT_GT(opponent.PlayerCraftGold, 0);
    EXPECT_TRUE(stage.Until([] { return !BattleManager::IsRunning(); }, engine::Seconds(300)));
    EXPECT_EQ(GameOverController::Get().State(), GameOverState::Lose);
}

// One tower is all that its castle allows.
TEST_F(OpponentTest, BuildsNoMoreTowersThanAPlayer) {
    const auto graph = std::make_shared<FsmData>();
    graph->rootClass = "CpuRootState";
    graph->states = {{"CpuIdleState", true, false, {{"CpuBuildTowerState", "tower < 2 and worker exist", 0}}},
                     {"CpuBuildTowerState", false, false, {{"CpuIdleState", "always true", 0}}}};
    constexpr int borderPost = 2;
    Begin(borderPost, graph);
    stage.Advance(engine::Seconds(40));
    EXPECT_EQ(Opponent().GetCountsObject("ProtectBuild"), 1);
    Opponent().AddMoney(1000);
    stage.Advance(engine::Seconds(40));
    EXPECT_EQ(Opponent().GetCountsObject("ProtectBuild"), 1);
}

TEST_F(OpponentTest, InTheArenaItsCastleGrowsToo) {
    engine::NewObject("Loaders")->Add<LoaderController>();
    const auto settings = std::make_shared<BattleSettings>(
        BattleDefinition{.GameMode = GameMode::PvE, .CastleConfig = P::Get().castlesConfig->Arenas[0], .ArenaId = 3});
    settings->AutoTeamPlayers({.playersData = {PlayerData::GetMyPlayerData()}, .fillPlayerSlotsWithBots = true});
    BattleManager::Get().StartBattle(settings);
    ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
    const PlayerControllerAI& bot = Opponent();
    stage.Advance(engine::Seconds(200));
    ASSERT_TRUE(BattleManager::IsRunning());
    EXPECT_GT(bot.PlayerCraftGold, 0);
    EXPECT_GT(bot.GetCountsObject("Warehouse"), 0);
    EXPECT_GT(bot.CastleLevel(), 0);
    EXPECT_GT(bot.AttackedUnits.Count(), 0);
    EXPECT_GT(bot.DefenceUnits.Count(), 0);
}

// A way with an unknown condition would be left out without a word.
TEST_F(OpponentTest, GraphsNameOnlyWhatThereIs) {
    for (const char* name : {"CpuLazy", "CpuRusher", "CpuBuilder", "CpuMaster", "PvpCalm", "PvpSteady", "PvpBold"}) {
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
