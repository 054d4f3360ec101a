/*
 * Builds a state machine from its data and runs it. Build creates the states, links them with
 * conditions found by name and enters the first active one. Cycle then awaits one step of the
 * active state, asks it for a transition and switches, frame after frame. Both work on the same
 * list of states and the same active state, which code can also set directly.
 */
#include "game/ai/FsmAgent.h"

#include <algorithm>
#include <charconv>
#include <utility>

#include "engine/core/Waits.h"
#include "engine/language/Format.h"
#include "engine/objects/Object.h"
#include "game/ai/ConditionsAndStates.h"
#include "game/ai/IAICondition.h"
#include "game/data/FsmData.h"

namespace game {

namespace {

// If a name is repeated, its last readable number counts. Text such as "2.5s" gives 2.5, because
// from_chars stops at the first character that doesn't fit.
std::map<std::string, float> ReadParams(const std::vector<FsmParam>& params) {
    std::map<std::string, float> values;
    for (const FsmParam& param : params) {
        float& value = values[param.nameParam];  // stays 0 if the text isn't a number
        std::from_chars(param.value.data(), param.value.data() + param.value.size(), value);
    }
    return values;
}

}  // namespace

void FsmAgent::Describe(engine::Archive& archive) { archive("data", data); }

void FsmAgent::OnEnable() {
    if (!isBuilt)
        Start(Build());
    Start(Cycle());
}

engine::Task<> FsmAgent::Build() {
    co_await engine::NextFrame();
    // Set before the check of data, so a machine whose states come from code counts as built too.
    isBuilt = true;
    if (!data)
        co_return;
    // Must precede the states, because InitState gives them a plain pointer to it.
    RootStateAi = data->GetRootState();
    for (const DataState& dataState : data->states) {
        std::unique_ptr<FsmState> made = data->CreateFsmState(dataState);
        // Stays valid after the move below, which passes on the ownership but leaves the state
        // where it is.
        FsmState& state = *made;
        state.Name = dataState.nameState;
        state.AllByOrder = dataState.allInOrder;
        state.FsmParams = ReadParams(data->paramsFsm);
        InitState(dataState.nameState, std::move(made));
        // OnEnter runs here, before this state's transitions and the states after it have been
        // added.
        if (dataState.isFirstActive)
            SetActiveState(&state);
        // The condition is looked up now, so the table must be filled by this time; a way with an
        // unknown condition is left out. The target id is looked up only when the way is taken, so
        // it may name a later state.
        for (const TransitionState& way : dataState.connectStates)
            if (IAICondition* condition = ConditionsAndStates::Get().Find(way.conditionId))
                state.AddTransition(
                    way.id, [this, &state, condition] { return condition->Check(RootStateAi.get(), state.FsmParams); },
                    way.weight);
    }
}

engine::Task<> FsmAgent::Cycle() {
    while (true) {
        if (activeState && !IsPause) {
            co_await activeState->UpdateState(*Owner());
            // The step may have changed the active state. Then the new state's transitions are checked.
            if (const std::string* next = activeState ? activeState->ReturnTransitionStateId() : nullptr)
                SetActiveState(*next);
        }
        // Outside the check above, so that a machine that is paused or has no active state also
        // gives up the frame instead of looping forever.
        co_await engine::NextFrame();
    }
}

void FsmAgent::InitState(std::string id, std::unique_ptr<FsmState> state) {
    state->RootStateAi = RootStateAi.get();
    states.push_back({std::move(id), std::move(state)});
}

void FsmAgent::SetActiveState(std::string_view id) {
    if (FsmState* state = FindStateByIdentificator(id))
        SetActiveState(state);
}

void FsmAgent::SetActiveState(FsmState* state) {
    if (activeState)
        activeState->OnExit(*Owner());
    // Set before OnEnter, so the state already counts as active while it starts.
    activeState = state;
    if (!state)
        return;
    try {
        state->OnEnter(*Owner());
    } catch (...) {
        activeState = nullptr;  // the state hasn't started properly, so it must not run
        throw;
    }
}

// If an id was added twice, the first state with it is found.
FsmState* FsmAgent::FindStateByIdentificator(std::string_view id) const {
    const auto found = std::ranges::find(states, id, &StateId::id);
    return found == states.end() ? nullptr : found->state.get();
}

std::string FsmAgent::GetFsmParam(const FsmState* state) {
    if (!state)
        return "No fsm states";
    std::string lines;
    for (const auto& [name, value] : state->FsmParams)
        lines += (lines.empty() ? "" : "\n") + engine::Format("{0} = {1},", {name, value});
    return lines;
}

}  // namespace game
