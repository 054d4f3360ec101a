#pragma once

#include <map>
#include <string>

namespace game {
class IRootStateAI;

// Asked by a machine that might leave its state. One object serves all machines of the run: what it remembers, they
// share.
class IAICondition {
public:
    virtual ~IAICondition() = default;
    virtual bool Check(IRootStateAI* rootState, const std::map<std::string, float>& paramsState) = 0;
};

}  // namespace game
