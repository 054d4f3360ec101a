/*
 * Makes the arena bot's states and conditions known to the game.
 */
#pragma once

namespace game {
class ConditionsAndStates;

void RegisterBotMind();
void AddBotConditions(ConditionsAndStates& conditions);

}  // namespace game
