#pragma once

#include "game/ai/IAICondition.h"

namespace game {

// A condition that reads the graph's numbers, or notes in the root when it held last: each machine has its own memory,
// for one battle.
template <class Root>
class ConRemembers : public IAICondition {
public:
    using Params = std::map<std::string, float>;
    using Question = bool(Root& root, const Params& params);

    explicit ConRemembers(Question& question) : question(question) {}
    bool Check(IRootStateAI* rootState, const Params& paramsState) override {
        auto* root = dynamic_cast<Root*>(rootState);
        return root && question(*root, paramsState);
    }

private:
    Question& question;
};

}  // namespace game
