#pragma once

#include <functional>
#include <type_traits>

#include "game/ai/IAICondition.h"

namespace game {

// A condition that asks the root state, which is the memory of a state machine. `holds` is a field of the root state,
// or a function. A function may change the root state, and may take the graph's parameters, too.
//
//     using ConIsBuilding = ConAsks<WorkerRootState, &WorkerRootState::IsBuildingComplete>;
template <class Root, auto holds>
class ConAsks : public IAICondition {
public:
    using Params = std::map<std::string, float>;

    bool Check(IRootStateAI* rootState, const Params& paramsState) override {
        auto* root = dynamic_cast<Root*>(rootState);
        if constexpr (std::is_invocable_v<decltype(holds), Root&, const Params&>)
            return root && std::invoke(holds, *root, paramsState);
        else
            return root && std::invoke(holds, *root);
    }
};

}  // namespace game
