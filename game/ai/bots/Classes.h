#pragma once

namespace game {
class ConditionsAndStates;

void RegisterBotMind();  // registers the states that the graphs of arena bots can name
void AddBotConditions(ConditionsAndStates& conditions);

}  // namespace game
