#pragma once

// The cards that a player holds of each unit and building. They open it, and pay for its upgrades.
namespace game::UnitsCards {

int GetUnitCard(int unitId);
void AddUnitCard(int unitId, int count);  // saved with the next occasion
void RemoveCard(int unitId, int count);   // never below 0

}  // namespace game::UnitsCards
