#include <algorithm>
#include <gtest/gtest.h>

#include "app/Classes.h"
#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "engine/stage/Stage.h"
#include "game/ai/ConditionsAndStates.h"
#include "game/ai/FsmState.h"
#include "game/ai/IRootStateAI.h"
#include "game/data/FsmWeightsPreset.h"
#include "game/flow/BattleManager.h"
#include "game/flow/BattleSettings.h"
#include "game/flow/GameOverController.h"
#include "game/flow/LoadGameData.h"
#include "game/flow/LoaderController.h"
#include "game/players/PlayerControllerAI.h"

namespace game {
namespace {

// A battle of the campaign against a player who does nothing.
class OpponentTest : public testing::Test {
protected:
    static void SetUpTestSuite() { app::RegisterClasses(); }

    void Begin(int castle) {
        engine::NewObject("Loaders")->Add<LoaderController>();
        BattleManager::Get().StartBattle(BattleSettings::OfCampaign(castle));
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

TEST_F(OpponentTest, DigsAndGuardsItsCaves) {
    constexpr int borderPost = 2;
    Begin(borderPost);
    const PlayerControllerAI& opponent = Opponent();
    const int workers = opponent.GetCountsObject("Worker");
    stage.Advance(engine::Seconds(160));
    EXPECT_GT(opponent.GetCountsObject("Worker"), workers);
    EXPECT_GT(opponent.GetCountsObject("Cave"), 0);
    EXPECT_GT(opponent.GetCountsObject("ProtectBuild"), 0);
    EXPECT_GT(opponent.PlayerCraftGold, 0);
}

// The waves must not wait for more squads than its castle feeds.
TEST_F(OpponentTest, AttacksUntilTheCastleFalls) {
    constexpr int riverFort = 4;
    Begin(riverFort);
    stage.Advance(engine::Seconds(100));
    EXPECT_GT(Opponent().GetCountsObject("Warehouse"), 0);
    EXPECT_LE(Opponent().CountSquads(), Opponent().Shop.MaxCount(CategorySpawnObject::Units)) << "as many as a player";
    EXPECT_TRUE(stage.Until([] { return !BattleManager::IsRunning(); }, engine::Seconds(300)));
    EXPECT_EQ(GameOverController::Get().State(), GameOverState::Lose);
}

// A way with an unknown condition would be left out without a word.
TEST_F(OpponentTest, GraphsNameOnlyWhatThereIs) {
    for (const char* name : {"CpuCalm", "CpuSteady", "CpuBold"}) {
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
