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

class MainGameData : public SingletonScriptableObject<MainGameData> {
public:
    static constexpr std::string_view BundleUnits = "units";

    void Describe(engine::Archive& archive) override;

    // Call it once, before any unit is needed. Throws if even the shipped records are broken.
    void LoadUnitsFromBundle() const;
    const std::vector<engine::Asset<ModelMapObject>>& unitsModel() const;

    // These return the first match, or null. The records stay valid until the game ends.
    const ModelMapObject* GetModelFromName(const ObjectNameSerialize& name) const;
    const ModelSpawnMapObject* FindUnitOrBuildingModelById(int id) const;
    const InfoUpgrade* FindUpgradeById(int id) const;
    const InfoUpgrade* FindUpgradeContainsIdUnit(int idUnit) const;

    std::vector<const ModelMapObject*> ReturnListByType(TypeMapObject type) const;
    std::vector<const InfoUnit*> ReturnListUnitBySelectedType(TypeSelectedIcon type) const;
    int ReturnCountByType(TypeMapObject type) const;

    template <class T>
    std::vector<const T*> GetArrayModelFromName(const std::vector<ObjectNameSerialize>& names) const {
        std::vector<const T*> models;
        for (const ObjectNameSerialize& name : names)
            models.push_back(dynamic_cast<const T*>(GetModelFromName(name)));
        return models;
    }

    engine::Asset<CastleGraphData> castleGraph;
    std::vector<ObjectNameSerialize> unitsModelNames;
    // In the order in which the player learns them; each is a TutorialData.
    std::vector<engine::Asset<engine::Record>> tutorials;
    engine::Asset<ArenaViewConfiguration> arenaViewConfiguration;
    engine::Asset<ChestsData> chestsData;
    std::vector<engine::Asset<FsmWeightsPreset>> fsmWeightsPresets;
    ObjectNameSerialize fsmDataAfterThreeBattles;  // the graph of the opponent in the player's third arena battle
    engine::Asset<game::MapPlayerPresetData> MapPlayerPresetData;
};

}  // namespace game
