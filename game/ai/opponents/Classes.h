#pragma once

namespace game {
class ConditionsAndStates;

void RegisterOpponentMind();  // registers the states that the graphs of computer opponents can name
void AddOpponentConditions(ConditionsAndStates& conditions);

}  // namespace game
