#pragma once

// The cards that a player holds of each unit and building. They open it, and pay for its upgrades. He may get some of a
// unit that today's published numbers lack: they are his when it comes back.
namespace game::UnitsCards {

bool Exist(int unitId);  // it is known, or he has had some

int GetUnitCard(int unitId);
void AddUnitCard(int unitId, int count);  // saved with the next occasion
void RemoveCard(int unitId, int count);   // never below 0

}  // namespace game::UnitsCards
