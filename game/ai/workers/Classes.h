#pragma once

namespace game {
class ConditionsAndStates;

void RegisterWorkerMind();  // registers the states that the graphs of workers can name
void AddWorkerConditions(ConditionsAndStates& conditions);

}  // namespace game
