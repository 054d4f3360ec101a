#include <gtest/gtest.h>

#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "game/ai/Classes.h"
#include "game/ai/ConditionsAndStates.h"
#include "game/ai/FsmAgent.h"
#include "game/ai/OneStepCpuState.h"
#include "game/data/FsmData.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

class Notes : public IRootStateAI {
public:
    std::string text;
};

class Noting : public FsmState {
public:
    void OnEnter(engine::Object& gameObject) override { Note("+" + Name); }
    void OnExit(engine::Object& gameObject) override { Note("-" + Name); }
    engine::Task<> UpdateState(engine::Object& gameObject) override {
        Note(Name);
        co_await engine::Seconds(FsmParams["T"]);
        Note(".");
    }

protected:
    void Note(const std::string& what) { dynamic_cast<Notes&>(*RootStateAi).text += what + " "; }
};
class Work : public Noting {};
class Rest : public Noting {};

class Look : public OneStepCpuState {
    engine::Task<> OneStep(engine::Object& gameObject) override { co_return; }
};

class FsmAgentTest : public testing::Test {
protected:
    FsmAgentTest() {
        RegisterMinds();
        ConditionsAndStates::Get().Init();
        engine::Classes::Get()
            .Add<Notes, IRootStateAI>("Notes")
            .Add<Work, FsmState>("Work")
            .Add<Rest, FsmState>("Rest")
            .Add<Look, FsmState>("Look");
    }
    FsmAgent& Think(std::vector<DataState> states, const char* rootClass = "Notes") {
        const auto data = std::make_shared<FsmData>();
        data->rootClass = rootClass;
        data->paramsFsm = {{"T", "0.5"}, {"M", "many"}};
        data->states = std::move(states);
        auto& agent = *engine::NewObject("Thinker")->Add<FsmAgent>();
        agent.data = data;
        return agent;
    }
    static std::string Noted(const FsmAgent& agent) { return dynamic_cast<Notes&>(*agent.RootStateAi).text; }

    engine::Stage stage;
};

TEST_F(FsmAgentTest, FollowsTheStatesOfItsGraph) {
    FsmAgent& agent = Think({{"Work", true, false, {{"Rest", "always true", 0}, {"Work", "never heard of", 9}}},
                             {"Rest", false, false, {{"Nowhere", "always true", 0}}}});
    stage.Advance(engine::Seconds(0.3f));
    EXPECT_EQ(Noted(agent), "+Work Work ");
    agent.IsPause = true;  // a step that has already begun still ends
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(Noted(agent), "+Work Work . -Work +Rest ");
    agent.IsPause = false;
    stage.Advance(engine::Seconds(0.6f));
    EXPECT_EQ(Noted(agent), "+Work Work . -Work +Rest Rest . Rest ") << "nowhere is no state: it stays";
    EXPECT_EQ(agent.StatesInfo(), "M = 0,\nT = 0.5,") << "many is no number";
}

TEST_F(FsmAgentTest, FindsItsGraphEvenIfItWasInactiveAtFirst) {
    const FsmAgent& agent = Think({{"Work", true, false, {}}});
    agent.Owner()->SetActive(false);
    stage.Frames(3);
    agent.Owner()->SetActive(true);
    stage.Frames(3);
    ASSERT_TRUE(agent.ActiveState());
    EXPECT_EQ(Noted(agent), "+Work Work ");
}

TEST_F(FsmAgentTest, AnOpponentChoosesItsNextStateAfterOneStep) {
    FsmAgent& agent = Think({{"Look", true, false, {}}, {"CpuIdleState", false, false, {}}}, "CpuRootState");
    stage.Frames(5);
    EXPECT_EQ(agent.ActiveState()->Name, "CpuIdleState");
}

TEST_F(FsmAgentTest, LogsAnUnknownStateOfItsGraph) {
    Think({{"Wrok", true, false, {}}});
    stage.Frames(3);
    const std::vector<std::string> errors = stage.TakeErrors();
    ASSERT_EQ(errors.size(), 1);
    EXPECT_NE(errors[0].find("Wrok"), std::string::npos);
}

TEST_F(FsmAgentTest, AStateForAnotherKindOfAgentIsRefused) {
    for (const char* state : {"FindObjForCraftState", "CpuBuyWorkerState", "PvpPatrolState"}) {
        const FsmAgent& agent = Think({{state, true, false, {}}});
        stage.Frames(5);
        const std::vector<std::string> errors = stage.TakeErrors();
        ASSERT_EQ(errors.size(), 1) << state;
        EXPECT_NE(errors[0].find(state), std::string::npos) << errors[0];
        EXPECT_FALSE(agent.ActiveState()) << state;
    }
}

}  // namespace
}  // namespace game
