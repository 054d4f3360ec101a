#pragma once

#include <set>
#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/core/Task.h"
#include "game/common/Singleton.h"

namespace engine {
class Template;
}

namespace game {
class MapSpawnPreset;
class ModelSpawnMapObject;

// Makes a battle of the loaded scene and the settings: the map, all templates that the battle can need, the players and
// what they begin with, and the goals.
class BattleInitializer : public Singleton<BattleInitializer> {
public:
    engine::Task<bool> InitializeBattle();  // false, or an exception: there will be no battle
    void DisposeBattle();                   // lets go of all that it has loaded

private:
    engine::Task<> LoadMap();
    engine::Task<> LoadUsedUnits();
    engine::Task<> LoadOneObject(const ModelSpawnMapObject* model);  // with all that it throws or leaves behind
    engine::Task<> PreloadSpawnPreset(const MapSpawnPreset& mapSpawnPreset);
    void DeleteFlyNavMesh();
    void InitPlayerControllers();
    void InitPlayerControllersSpawnPresets();
    void InitializeBattleTargets();

    std::vector<engine::Asset<engine::Template>> useAssets;
    std::set<const ModelSpawnMapObject*> loadedModels;
    bool hasFlyUnits = false;
};

}  // namespace game
