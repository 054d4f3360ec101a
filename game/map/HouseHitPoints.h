#pragma once

namespace game {
class MapObject;
class UpgradeWorker;
enum class UpgradableParam;

// Gives a worker, cave or warehouse its full hit points. The castle's upgrades decide how many these are.
void TakeHitPointsFromCastle(MapObject& object, const UpgradeWorker& upgradeWorker, UpgradableParam name);

}  // namespace game
