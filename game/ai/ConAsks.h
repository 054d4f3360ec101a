#pragma once

#include <functional>
#include <type_traits>

#include "game/ai/IAICondition.h"

namespace game {

// A condition that calls `holds` on the machine's root, where the states keep their notes. `holds` may also read the
// graph's parameters, and may store in the root when it was last true. So each machine has its own memory for one
// battle.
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
