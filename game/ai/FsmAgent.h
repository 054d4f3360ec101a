#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"
#include "game/ai/FsmState.h"
#include "game/ai/IRootStateAI.h"
#include "game/units/Adjustable.h"

namespace game {
class FsmData;

// The mind of its object: does one step of its state, asks whether to change it, and goes on in the next frame.
// Its states come from a graph, or from code.
class FsmAgent : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;

    Adjustable<bool> IsPause;     // begins no new step
    engine::Asset<FsmData> data;  // read a frame after it was made: its owner may still set it

    std::unique_ptr<IRootStateAI> RootStateAi;  // before the states: they get it
    void InitState(std::string id, std::unique_ptr<FsmState> state);
    void SetActiveState(std::string_view id);  // also the one that is active; an unknown one changes nothing
    void SetActiveState(FsmState* state);      // none: it has none from now on
    FsmState* ActiveState() const { return activeState; }
    FsmState* FindStateByIdentificator(std::string_view id) const;  // the first of that name; none
    static std::string GetFsmParam(const FsmState* state);  // its numbers, for those who look for a mistake in a graph
    std::string StatesInfo() const { return GetFsmParam(states.empty() ? nullptr : states.front().state.get()); }

private:
    struct StateId {
        std::string id;
        std::unique_ptr<FsmState> state;
    };

    engine::Task<> Build();
    engine::Task<> Cycle();

    std::vector<StateId> states;
    FsmState* activeState = nullptr;
    bool isBuilt = false;
};

}  // namespace game
