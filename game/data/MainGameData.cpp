#include "game/data/MainGameData.h"

#include <algorithm>
#include <limits>

#include "engine/assets/Assets.h"
#include "engine/assets/Bundle.h"
#include "engine/data/Log.h"
#include "framework/backend/content/ContentFiles.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/progress/IBaseSaves.h"
#include "game/units/UpgradeWorker.h"

namespace game {

using framework::ContentFiles;

namespace {

struct Loaded {
    std::vector<engine::Asset<ModelMapObject>> models;
};

class AllLevels : public IntSaves {
public:
    int GetInt(const std::string&, int) const override { return std::numeric_limits<int>::max(); }
    void PutInt(const std::string&, int) override {}
};

// Checks downloaded records for faults that would keep players from starting the game, or from playing a battle to its
// end.
void CheckUpgrades() {
    const AllLevels all;
    UpgradeWorker(false, "", &all);
    const auto isCastle = [](const auto& record) {
        const auto* model = dynamic_cast<const ModelSpawnMapObject*>(record.get());
        return model && model->categorySpawnObject == CategorySpawnObject::Castle && model->GetUpgrade();
    };
    if (std::ranges::none_of(MainGameData::Get().unitsModel(), isCastle))
        throw engine::Error("there is no castle, or none that can be upgraded");
    for (const auto& record : MainGameData::Get().unitsModel())
        if (const auto* model = dynamic_cast<const ModelSpawnMapObject*>(record.get()))
            for (const std::string& address : {model->spawnObjectRef, model->icon})
                if (!address.empty() && !engine::Assets::Get().Exists(address))
                    throw engine::Error(model->name + ": there is no " + address);
}

template <class T, class Condition>
const T* First(const std::vector<engine::Asset<ModelMapObject>>& models, const Condition& fits) {
    for (const engine::Asset<ModelMapObject>& model : models)
        if (const T* found = dynamic_cast<const T*>(model.get()); found && fits(*found))
            return found;
    return nullptr;
}

}  // namespace

void MainGameData::Describe(engine::Archive& archive) {
    archive("unitsModelNames", unitsModelNames)("castleGraph", castleGraph)("tutorials", tutorials)(
        "MapPlayerPresetData", MapPlayerPresetData)("arenaViewConfiguration", arenaViewConfiguration)(
        "chestsData", chestsData)("fsmWeightsPresets", fsmWeightsPresets)("fsmDataAfterThreeBattles",
                                                                          fsmDataAfterThreeBattles);
}

void MainGameData::LoadUnitsFromBundle() const {
    std::vector<engine::Asset<ModelMapObject>>& models = engine::Singles::Now().Of<Loaded>().models;
    const std::string bundle(BundleUnits);
    const std::filesystem::path shipped = ContentFiles::ShippedRecords(bundle);
    ContentFiles::Get().ReadRecords(bundle, [&](const std::filesystem::path& place) {
        models.clear();
        try {
            const engine::Bundle records(engine::Assets::Get(), place), own(engine::Assets::Get(), shipped);
            bool hasAny = false;
            for (const ObjectNameSerialize& name : unitsModelNames) {
                auto model = records.Load<ModelMapObject>(name.NameObject());
                hasAny |= model != nullptr;
                if (!model)  // a missing record is taken from the shipped ones, because players may own its cards
                    model = own.Load<ModelMapObject>(name.NameObject());
                if (model)
                    models.push_back(std::move(model));
                else
                    engine::Log(engine::LogLevel::Warning, place.string() + " has no record " + name.NameObject());
            }
            if (!hasAny)
                throw engine::Error(place.string() + " has none of the records that MainGameData.json lists");
            if (place != shipped)  // the shipped records were tested before the release
                CheckUpgrades();
        } catch (const std::exception&) {
            engine::Log(engine::LogLevel::Error, "Failed to load AssetBundle!");
            throw;
        }
    });
}

const std::vector<engine::Asset<ModelMapObject>>& MainGameData::unitsModel() const {
    return engine::Singles::Now().Of<Loaded>().models;
}

const ModelMapObject* MainGameData::GetModelFromName(const ObjectNameSerialize& name) const {
    return First<ModelMapObject>(unitsModel(), [&](auto& model) { return model.name == name.NameObject(); });
}

const ModelSpawnMapObject* MainGameData::FindUnitOrBuildingModelById(int id) const {
    return First<ModelSpawnMapObject>(unitsModel(), [&](auto& model) { return model.idObject == id; });
}

const InfoUpgrade* MainGameData::FindUpgradeById(int id) const {
    return First<InfoUpgrade>(unitsModel(), [&](auto& upgrade) { return upgrade.idObject == id; });
}

const InfoUpgrade* MainGameData::FindUpgradeContainsIdUnit(int idUnit) const {
    return First<InfoUpgrade>(unitsModel(), [&](const InfoUpgrade& upgrade) {
        return std::ranges::any_of(upgrade.unitsUpgradeRef, [&](const ObjectNameSerialize& name) {
            const ModelMapObject* model = GetModelFromName(name);
            return model && model->idObject == idUnit;
        });
    });
}

std::vector<const ModelMapObject*> MainGameData::ReturnListByType(TypeMapObject type) const {
    std::vector<const ModelMapObject*> models;
    for (const auto& model : unitsModel())
        if (model->GetType() == type)
            models.push_back(model.get());
    return models;
}

std::vector<const InfoUnit*> MainGameData::ReturnListUnitBySelectedType(TypeSelectedIcon type) const {
    std::vector<const InfoUnit*> units;
    for (const auto& model : unitsModel())
        if (const auto* unit = dynamic_cast<const InfoUnit*>(model.get()); unit && unit->typeSelectedIcon == type)
            units.push_back(unit);
    return units;
}

int MainGameData::ReturnCountByType(TypeMapObject type) const {
    return static_cast<int>(ReturnListByType(type).size());
}

}  // namespace game
