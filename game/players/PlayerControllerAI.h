#pragma once

#include "game/players/PlayerController.h"

namespace game {

// A side that no human leads: a computer opponent, or the creatures of the map.
class PlayerControllerAI : public PlayerController {
public:
    void AddGoldPerKill() override;
    void AutoCraft() override;

    // What its fighters have found of its enemies.
    void AddVisibleEnemyBuilding(MapObject& mapObject) { visibleEnemyBuildings.Add(mapObject); }
    int GetCountVisibleEnemiesBuildings() const { return visibleEnemyBuildings.Count(); }
    MapObject* GetRandomVisibleBuilding() const;  // none

protected:
    void OnInitialize() override;
    void OnInitializeSpawnPreset() override;
    std::shared_ptr<game::UpgradeWorker> CreateUpgradeWorker() const override;

private:
    void UpgradeDeck();
    void UpgradeMetaCastle();

    MapObjectList visibleEnemyBuildings;
};

}  // namespace game
