#pragma once

namespace game {
class ConditionsAndStates;

void RegisterWorkerMind();
void AddWorkerConditions(ConditionsAndStates& conditions);

}  // namespace game
