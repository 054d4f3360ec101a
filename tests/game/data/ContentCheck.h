#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <set>
#include <string>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/base/Json.h"

namespace engine {
class JsonWriter;
}

namespace game {
class Config;
class FsmData;
class InfoUpgrade;
class MapPlayerPreset;
class ModelMapObject;
class ModelSpawnMapObject;
class ObjectNameSerialize;
class PropertyData;
class SpawnPointWavesData;

// Follows everything that the game's records and configuration refer to, and says what is wrong in the words of their
// files: file, field, what was found, what would be right.
class ContentCheck {
public:
    std::vector<std::string> Run();  // one line for each fault

private:
    void CheckNames();  // of fields: the game passes over those that it does not know
    void CheckNames(const std::filesystem::path& path, const std::function<void(engine::JsonWriter&)>& write);
    void CompareNames(const engine::Json& found, const engine::Json& known, const std::string& field);
    void CheckUnits();
    void CheckModel(const ModelMapObject& model);
    void CheckSpawned(const ModelSpawnMapObject& model);
    void CheckUpgrade(const InfoUpgrade& upgrade);
    void CheckConfig(const Config& config);
    void CheckAges(const Config& config);
    void CheckChests(const Config& config);
    void CheckStore(const Config& config);
    void CheckCastles();
    void CheckArena();
    void CheckPreset(const MapPlayerPreset& preset);
    void CheckCampaign();
    void CheckWaves(const SpawnPointWavesData& data);
    void CheckTempers();  // of the arenas' opponents
    void CheckGraph(const FsmData& graph);
    void CheckGraphName(const ObjectNameSerialize& name, const std::string& field);
    void CheckNumbers(const std::vector<PropertyData>& properties, const std::string& field);

    const ModelMapObject* Find(const ObjectNameSerialize& name, const std::string& field);
    void CheckUnitId(std::int64_t id, const std::string& field);
    void CheckText(const std::string& key, const std::string& field);
    template <class T>
    void CheckAsset(const std::string& address, const std::string& field) {
        if (address.empty())
            return;
        try {
            engine::Assets::Get().LoadNow<T>(address);
        } catch (const std::exception& error) {
            Say(field, error.what());
        }
    }
    void Unique(std::set<std::int64_t>& seen, std::int64_t id, const std::string& field);
    void Say(const std::string& field, const std::string& what);

    std::string file;  // that is being looked at
    std::vector<std::string> faults;
};

}  // namespace game
