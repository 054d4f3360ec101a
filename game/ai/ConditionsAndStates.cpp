/*
 * Fills the table of named conditions from the general, worker, opponent and bot sets, and looks
 * them up.
 */
#include "game/ai/ConditionsAndStates.h"

#include "game/ai/ConAlwaysTrue.h"
#include "game/ai/bots/Classes.h"
#include "game/ai/opponents/Classes.h"
#include "game/ai/workers/Classes.h"

namespace game {

void ConditionsAndStates::Init() {
    // Destroys the earlier conditions, so pointers that Find returned before are no longer valid.
    conditionsList.clear();
    Add<ConAlwaysTrue>("always true");
    AddWorkerConditions(*this);
    AddOpponentConditions(*this);
    AddBotConditions(*this);
}

IAICondition* ConditionsAndStates::Find(const std::string& name) const {
    const auto found = conditionsList.find(name);
    return found == conditionsList.end() ? nullptr : found->second.get();
}

}  // namespace game
