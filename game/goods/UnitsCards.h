#pragma once

// The number of cards that the player has of each unit and building. Cards unlock the unit and pay for its upgrades.
namespace game::UnitsCards {

int GetUnitCard(int unitId);              // how many cards of this unit the player has
void AddUnitCard(int unitId, int count);  // doesn't save at once
void RemoveCard(int unitId, int count);   // the player never has less than 0

}  // namespace game::UnitsCards
