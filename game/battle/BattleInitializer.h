#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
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
    static constexpr double PlayersLoadingWaitTime = 30;  // seconds, for the other device

    engine::Task<bool> InitializeBattle();  // false, or an exception: there will be no battle
    void DisposeBattle();                   // lets go of all that it has loaded
    // Loads at once what is in nobody's deck. None for what is no unit or building of the game.
    engine::Asset<engine::Template> FindUsedAssetByName(std::string_view address);

private:
    engine::Task<> LoadMap();
    engine::Task<> LoadUsedUnits();
    engine::Task<> LoadOneObject(const ModelSpawnMapObject* model);  // with all that it throws or leaves behind
    engine::Task<> PreloadSpawnPreset(const MapSpawnPreset& mapSpawnPreset);
    void DeleteFlyNavMesh();
    void InitPlayerControllers();
    engine::Task<bool> AllPlayersLoaded();  // the other device is as far as this one; false: it never comes
    void InitPlayerControllersSpawnPresets();
    void InitializeBattleTargets();

    std::map<std::string, engine::Asset<engine::Template>, std::less<>> useAssets;  // by address
    std::set<const ModelSpawnMapObject*> loadedModels;
    bool hasFlyUnits = false;
    int loadedPlayers = 0;  // reports that have come, also those for the next time
    engine::Subscription reports;
};

}  // namespace game
