/*
 * Declares the two functions that register the computer opponent's states and conditions.
 */
#pragma once

namespace game {
class ConditionsAndStates;

void RegisterOpponentMind();
void AddOpponentConditions(ConditionsAndStates& conditions);

}  // namespace game
