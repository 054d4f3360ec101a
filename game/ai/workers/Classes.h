#pragma once

namespace game {
class ConditionsAndStates;

void RegisterWorkerMind();  // the states that graphs may name
void AddWorkerConditions(ConditionsAndStates& conditions);

}  // namespace game
