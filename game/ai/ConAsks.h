#pragma once

#include <functional>
#include <type_traits>

#include "game/ai/IAICondition.h"

namespace game {

// A condition that calls `holds` on the root of the state machine. `holds` may take the graph's parameters, too, and
// may keep notes in the root.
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
