#pragma once

namespace game {
class ConditionsAndStates;

void RegisterOpponentMind();  // the states that graphs of computer opponents may name
void AddOpponentConditions(ConditionsAndStates& conditions);

}  // namespace game
