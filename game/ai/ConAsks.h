#pragma once

#include "game/ai/IAICondition.h"

namespace game {

// A condition that only looks at what the states of a machine have noted in their root: {"exist cave", [](Root root) {
// return ...; }} in a table.
template <class Root>
class ConAsks : public IAICondition {
public:
    using Question = bool(const Root& root);

    explicit ConAsks(Question& question) : question(question) {}
    bool Check(IRootStateAI* rootState, const std::map<std::string, float>&) override {
        const auto* root = dynamic_cast<const Root*>(rootState);
        return root && question(*root);
    }

private:
    Question& question;
};

}  // namespace game
