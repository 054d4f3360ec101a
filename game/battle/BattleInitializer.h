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

class BattleInitializer : public Singleton<BattleInitializer> {
public:
    static constexpr double PlayersLoadingWaitTime = 30;  // seconds

    engine::Task<bool> InitializeBattle();  // false or an exception: the battle can't be played
    void DisposeBattle();
    // Loads the template now if the battle hasn't loaded it yet. Null if no unit or building has this address.
    engine::Asset<engine::Template> FindUsedAssetByName(std::string_view address);

private:
    engine::Task<> LoadMap();
    engine::Task<> LoadUsedUnits();
    // Also loads what the object throws, leaves behind or summons.
    engine::Task<> LoadOneObject(const ModelSpawnMapObject* model);
    engine::Task<> PreloadSpawnPreset(const MapSpawnPreset& mapSpawnPreset);
    void DeleteFlyNavMesh();
    void InitPlayerControllers();
    // Waits until the other device has come as far as this one. False: somebody has left, or it takes too long.
    engine::Task<bool> AllPlayersLoaded();
    void InitPlayerControllersSpawnPresets();
    void InitializeBattleTargets();

    std::map<std::string, engine::Asset<engine::Template>, std::less<>> useAssets;
    std::set<const ModelSpawnMapObject*> loadedModels;
    bool hasFlyUnits = false;
    int loadedPlayers = 0;  // how many devices have reported; a fast one may be a step ahead
    engine::Subscription reports;
};

}  // namespace game
