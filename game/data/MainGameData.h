#pragma once

#include <string_view>
#include <vector>

#include "game/common/SingletonScriptableObject.h"
#include "game/data/ArenaViewConfiguration.h"
#include "game/data/FsmWeightsPreset.h"
#include "game/data/castles/CastleGraphData.h"
#include "game/data/castles/MapPlayerPresetData.h"
#include "game/data/chests/ChestsData.h"
#include "game/data/units/InfoUnit.h"
#include "game/data/units/ModelMapObject.h"
#include "game/data/units/ObjectNameSerialize.h"

namespace game {
class InfoUpgrade;

// The game's records: content/records/MainGameData.json names them, and here they are found.
class MainGameData : public SingletonScriptableObject<MainGameData> {
public:
    static constexpr std::string_view BundleUnits = "units";

    void Describe(engine::Archive& archive) override;

    // Once in a run, before anybody asks for a unit: in the order of unitsModelNames. Throws when even the shipped
    // records are broken.
    void LoadUnitsFromBundle() const;
    const std::vector<engine::Asset<ModelMapObject>>& unitsModel() const;

    // The first that fits; none. They live as long as the run.
    const ModelMapObject* GetModelFromName(const ObjectNameSerialize& name) const;
    const ModelSpawnMapObject* FindUnitOrBuildingModelById(int id) const;
    const InfoUpgrade* FindUpgradeById(int id) const;
    const InfoUpgrade* FindUpgradeContainsIdUnit(int idUnit) const;

    std::vector<const ModelMapObject*> ReturnListByType(TypeMapObject type) const;
    std::vector<const InfoUnit*> ReturnListUnitBySelectedType(TypeSelectedIcon type) const;
    int ReturnCountByType(TypeMapObject type) const;

    // One for each name; none where it is no T.
    template <class T>
    std::vector<const T*> GetArrayModelFromName(const std::vector<ObjectNameSerialize>& names) const {
        std::vector<const T*> models;
        for (const ObjectNameSerialize& name : names)
            models.push_back(dynamic_cast<const T*>(GetModelFromName(name)));
        return models;
    }

    engine::Asset<CastleGraphData> castleGraph;
    std::vector<ObjectNameSerialize> unitsModelNames;
    std::vector<engine::Asset<engine::Record>> tutorials;  // in the order in which they are taught; each a TutorialData
    engine::Asset<ArenaViewConfiguration> arenaViewConfiguration;
    engine::Asset<ChestsData> chestsData;
    std::vector<engine::Asset<FsmWeightsPreset>> fsmWeightsPresets;  // one for each arena
    ObjectNameSerialize fsmDataAfterThreeBattles;  // the graph of arena opponents once a player knows the game
    engine::Asset<game::MapPlayerPresetData> MapPlayerPresetData;
};

}  // namespace game
