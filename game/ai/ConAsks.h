#pragma once

#include <functional>
#include <type_traits>

#include "game/ai/IAICondition.h"

namespace game {

// A condition that asks the root state, which is the memory of a state machine. `holds` is a field or a function of the
// root state.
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
