#pragma once

namespace game {
class MapObject;
class UpgradeWorker;
enum class UpgradableParam;

// For workers, caves and warehouses: the castle's upgrades decide how many hit points they have. Each upgrade also
// heals them completely.
void TakeHitPointsFromCastle(MapObject& object, const UpgradeWorker& upgradeWorker, UpgradableParam name);

}  // namespace game
