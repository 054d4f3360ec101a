#pragma once

namespace game {
class ConditionsAndStates;

void RegisterBotMind();  // the states that graphs of the arena's bots may name
void AddBotConditions(ConditionsAndStates& conditions);

}  // namespace game
