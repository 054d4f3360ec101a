/*
 * Checks how a map's player preset picks the graph by which a computer player thinks, and how such
 * a graph creates its states. The first test writes small JSON records to a temporary folder and
 * loads the map as an asset, so the links between records are resolved on the way. The second
 * needs no files: it registers one state class and compares error texts.
 */
#include <gtest/gtest.h>

#include "engine/all/RegisterEngine.h"
#include "engine/assets/Assets.h"
#include "game/ai/FsmState.h"
#include "game/ai/IRootStateAI.h"
#include "game/data/Classes.h"
#include "game/data/MainGameData.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

TEST(MapPlayerPresetTest, AComputerPlayerUsesTheBehaviourOfItsArena) {
    engine::RegisterEngine();
    RegisterData();
    const engine::TempFolder content;
    content.Write("records/MainGameData.json", R"({"type": "MainGameData", "fsmWeightsPresets": ["records/Arena"]})");
    // The weights 0 and 1 leave nothing to chance: arena 3 must draw Bold.
    content.Write("records/Arena.json",
                  R"({"type": "FsmWeightsPreset", "id": 3, "fsms": ["Calm", "Bold"], "weights": [0, 1]})");
    content.Write("records/Own.json", R"({"type": "FsmWeightsPreset", "fsms": ["Calm"], "weights": [0]})");
    content.Write("records/fsm/Calm.json", R"({"type": "FsmData"})");
    content.Write("records/fsm/Bold.json", R"({"type": "FsmData"})");
    content.Write("records/Map.json", R"({"type": "MapPlayerPreset", "id": 1, "playerPresets": [
        {"arenaConfigBot": true, "fsmWeightsPreset": "records/Own"}, {"fsmList": ["Bold"]}, {"teamNumber": "Neutrals"},
        {"fsmList": ["Gone"]}]})");
    engine::Stage stage({.content = content.Path()});
    const auto map = engine::Assets::Get().LoadNow<MapPlayerPreset>("records/Map");
    EXPECT_EQ(map->PlayersCount(), 4);
    // Three entries leave out teamNumber and share one team; the Neutrals are the second.
    EXPECT_EQ(map->GetTeamsCount(), 2);
    EXPECT_EQ(map->PlayerPresets[0].TryGetFsmData(3)->name, "Bold");
    EXPECT_EQ(map->PlayerPresets[0].TryGetFsmData(4)->name, "Calm") << "no such arena: its own choice";
    EXPECT_EQ(map->PlayerPresets[1].TryGetFsmData(3)->name, "Bold");
    EXPECT_FALSE(map->PlayerPresets[2].TryGetFsmData(3));
    // A list whose only name has no record gives no graph, and no exception either.
    EXPECT_FALSE(map->PlayerPresets[3].TryGetFsmData(3));
}

class Sleeping : public FsmState {
    engine::Task<> UpdateState(engine::Object&) override { co_return; }
};

TEST(FsmDataTest, CreatesOnlyStatesThatExist) {
    engine::Classes::Get().Add<Sleeping, FsmState>("Sleeping");
    // Tells three results apart: an object gives an empty text, a null gives "none", an exception
    // its message.
    const auto failure = [](const auto& make) -> std::string {
        try {
            return make() ? "" : "none";
        } catch (const std::exception& error) {
            return error.what();
        }
    };
    FsmData graph;
    DataState state;
    state.nameState = "Sleeping";
    EXPECT_EQ(failure([&] { return graph.CreateFsmState(state); }), "");
    // While usageStates is empty, a registered state may be created. Once it has entries, a name
    // outside them is refused, even though its class exists.
    graph.usageStates = {"Awake"};
    EXPECT_EQ(failure([&] { return graph.CreateFsmState(state); }),
              "State with name \"Sleeping\" not find or null class state.");
    state.nameState = "Awake";
    EXPECT_EQ(failure([&] { return graph.CreateFsmState(state); }),
              "Object with name \"Entity.AI.State.Awake, Rts\" not find.");
    graph.rootClass = "Nobody";
    EXPECT_EQ(failure([&] { return graph.GetRootState(); }),
              "Object with name \"Entity.AI.Root.Nobody, Rts\" not find.");
}

}  // namespace
}  // namespace game
