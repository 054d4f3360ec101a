#pragma once

#include <vector>

namespace game {
class InfoBuilding;
class InfoUnit;

// What a player gets, and gives back, who skips the lessons: his castle stands as if he had learned all that they
// teach. Nothing that he has reached by himself is lost, but for his gold and his chests.
namespace SkipActions {

void UpgradeHpCastle(const InfoBuilding* castle);
void UpdateAttackPerk();
void UpdatePeasant(const InfoUnit* peasant);
void SetUnitsToDeck(const std::vector<const InfoUnit*>& units, const std::vector<const InfoBuilding*>& towers);
void SetGoldToZero();
void ClearMainMenuChests();

}  // namespace SkipActions
}  // namespace game
