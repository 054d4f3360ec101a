#include "game/ai/ConditionsAndStates.h"

#include <utility>

#include "game/ai/ConAlwaysTrue.h"
#include "game/ai/bots/Classes.h"
#include "game/ai/opponents/Classes.h"
#include "game/ai/workers/Classes.h"

namespace game {

void ConditionsAndStates::Init() {
    conditionsList.clear();
    Add("always true", std::make_unique<ConAlwaysTrue>());
    AddWorkerConditions(*this);
    AddOpponentConditions(*this);
    AddBotConditions(*this);
}

void ConditionsAndStates::Add(std::string name, std::unique_ptr<IAICondition> condition) {
    conditionsList[std::move(name)] = std::move(condition);
}

IAICondition* ConditionsAndStates::Find(const std::string& name) const {
    const auto found = conditionsList.find(name);
    return found == conditionsList.end() ? nullptr : found->second.get();
}

}  // namespace game
