#pragma once

namespace game {
class MapObject;
class UpgradeWorker;
enum class UpgradableParam;

// Workers, caves and warehouses take their hit points from the castle, which makes them stronger as it grows. Each
// upgrade makes them whole again.
void TakeHitPointsFromCastle(MapObject& object, const UpgradeWorker& upgradeWorker, UpgradableParam name);

}  // namespace game
