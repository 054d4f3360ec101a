#include "tools/checks/OpponentsCheck.h"

#include <set>

#include "game/ai/ConditionsAndStates.h"
#include "game/ai/FsmState.h"
#include "game/ai/IAICondition.h"
#include "game/ai/IRootStateAI.h"
#include "game/data/FsmData.h"
#include "game/data/MainGameData.h"

namespace tools {

using namespace game;

void OpponentsCheck::Run() {
    ConditionsAndStates::Get().Init();
    CheckTempers();
    for (const auto& graph : Delivered("fsm"))
        CheckGraph(dynamic_cast<const FsmData&>(*graph));
}

void OpponentsCheck::CheckTempers() {
    const MainGameData& data = MainGameData::Get();
    file = "MainGameData.json";
    CheckGraphName(data.fsmDataAfterThreeBattles, "fsmDataAfterThreeBattles");
    for (const auto& preset : data.fsmWeightsPresets) {
        file = "fsm_weights/" + preset->name + ".json";
        for (const ObjectNameSerialize& graph : preset->fsms)
            CheckGraphName(graph, "fsms");
        if (preset->weights.size() != preset->fsms.size())
            Say("weights", "each graph needs one");
    }
}

void OpponentsCheck::CheckGraph(const FsmData& graph) {
    file = "fsm/" + graph.name + ".json";
    const bool isPlayed = Knows<IRootStateAI>(graph.rootClass);  // false: no opponent can use this graph yet
    std::set<std::string> states, params;
    int first = 0;
    for (const DataState& state : graph.states) {
        first += state.isFirstActive;
        if (!states.insert(state.nameState).second)
            Say(state.nameState, "stands there twice");
        if (isPlayed && !Knows<FsmState>(state.nameState))
            Say(state.nameState, "there is no such state");
    }
    if (first != 1)
        Say("isFirstActive", "a machine begins in one state, found " + std::to_string(first));
    for (const FsmParam& param : graph.paramsFsm)
        if (!params.insert(param.nameParam).second)
            Say("paramsFsm", param.nameParam + " stands there twice");
    for (const DataState& state : graph.states)
        for (const TransitionState& way : state.connectStates) {
            if (!states.contains(way.id))
                Say(state.nameState, "leads to " + way.id + ", which the graph does not have");
            if (isPlayed && !ConditionsAndStates::Get().Find(way.conditionId))
                Say(state.nameState, "there is no condition \"" + way.conditionId + "\"");
        }
}

}  // namespace tools
