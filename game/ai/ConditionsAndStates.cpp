#include "game/ai/ConditionsAndStates.h"

#include "game/ai/ConAlwaysTrue.h"

namespace game {

void ConditionsAndStates::Init() {
    conditionsList.clear();
    conditionsList["always true"] = std::make_unique<ConAlwaysTrue>();
}

IAICondition* ConditionsAndStates::Find(const std::string& name) const {
    const auto found = conditionsList.find(name);
    return found == conditionsList.end() ? nullptr : found->second.get();
}

}  // namespace game
