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

// A state machine that controls the object to which it belongs. The states come from `data`, or code adds them.
class FsmAgent : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;

    Adjustable<bool> IsPause;     // while true, no new step begins; the current one continues
    engine::Asset<FsmData> data;  // read one frame after the agent is first enabled, so code can still set it

    std::unique_ptr<IRootStateAI> RootStateAi;  // set it before adding states, because InitState passes it to them
    void InitState(std::string id, std::unique_ptr<FsmState> state);
    // Restarts the state if it is already active; does nothing if the id is unknown.
    void SetActiveState(std::string_view id);
    void SetActiveState(FsmState* state);
    FsmState* ActiveState() const { return activeState; }
    FsmState* FindStateByIdentificator(std::string_view id) const;
    static std::string GetFsmParam(const FsmState* state);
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
