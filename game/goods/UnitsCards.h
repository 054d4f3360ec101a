#pragma once

// The number of cards that the player has of each unit and building. Cards unlock the unit and pay for its upgrades.
namespace game::UnitsCards {

int GetUnitCard(int unitId);
void AddUnitCard(int unitId, int count);
void RemoveCard(int unitId, int count);

}  // namespace game::UnitsCards
