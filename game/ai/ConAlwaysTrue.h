/*
 * A condition that holds whatever the root state, even null, and the parameters.
 */
#pragma once

#include "game/ai/IAICondition.h"

namespace game {

class ConAlwaysTrue : public IAICondition {
public:
    bool Check(IRootStateAI* rootState, const std::map<std::string, float>& paramsState) override { return true; }
};

}  // namespace game
