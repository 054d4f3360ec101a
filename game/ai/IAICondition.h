#pragma once

#include <map>
#include <string>

namespace game {
class IRootStateAI;

// The condition of a transition. All machines share one object per condition, so it must not store anything about a
// single machine.
class IAICondition {
public:
    virtual ~IAICondition() = default;
    virtual bool Check(IRootStateAI* rootState, const std::map<std::string, float>& paramsState) = 0;
};

}  // namespace game
