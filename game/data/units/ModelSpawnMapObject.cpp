/*
 * Describes the objects that can be put on a map and keeps track of which of them the player has
 * unlocked. The record itself never changes: progress is in Saves, under keys that end with
 * idObject, and levels are in the menu's UpgradeWorker. SetFirstOpen raises the unit to its start
 * level before it marks it as unlocked.
 */
#include "game/data/units/ModelSpawnMapObject.h"

#include "engine/assets/Assets.h"
#include "engine/objects/Template.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/progress/Saves.h"
#include "game/units/UpgradeWorker.h"

namespace game {

void ModelSpawnMapObject::Describe(engine::Archive& archive) {
    ModelMapObject::Describe(archive);
    // Set before the file's cardIcon is read, so that icon is used only if the file has none.
    if (archive.Reading())
        cardIcon = icon;
    archive("cardIcon", cardIcon)("spineForMenu", spineForMenu)("spawnObjectRef", spawnObjectRef)(
        "additionalObjects", additionalObjects)("categorySpawnObject", categorySpawnObject)(
        "isOpenByDefault", isOpenByDefault)("isShowInCaserne", isShowInCaserne)("upgradeRef", upgradeRef)("unitEffects",
                                                                                                          unitEffects);
}

// A record of another class gives null here, whereas CastToType would throw.
const InfoUpgrade* ModelSpawnMapObject::GetUpgrade() const {
    return dynamic_cast<const InfoUpgrade*>(MainGameData::Get().GetModelFromName(upgradeRef));
}

bool ModelSpawnMapObject::IsOpenUnit() const {
    return isOpenByDefault || Saves::Get().GetBoolean("is_open_unit" + std::to_string(idObject));
}

bool ModelSpawnMapObject::IsFirstLevelUpgrade() const {
    return isOpenByDefault || Saves::Get().GetBoolean("first_level_upg" + std::to_string(idObject));
}

void ModelSpawnMapObject::SetFirstOpen() const {
    UpgradeToStartLevel();
    Saves::Get().PutBoolean("first_level_upg" + std::to_string(idObject), true);
}

void ModelSpawnMapObject::UpgradeToStartLevel() const {
    const std::string key = "upgrade_to_start_level__" + std::to_string(idObject);
    if (Saves::Get().GetBoolean(key))
        return;
    UpgradeWorker& worker = *P::Get().MenuUpgradeWorker;
    const int startLevel = worker.GetPropertyDataByName(idObject, UpgradableParam::StartLevel).GetValueInt();
    // The worker counts levels from 0: a StartLevel of 3 becomes level 2 there. A StartLevel of 0
    // leaves the unit as it is.
    if (const InfoUpgrade* upgrade = GetUpgrade(); upgrade && startLevel > 0)
        worker.UpgradeToLevel(startLevel - 1, *upgrade, true);
    // Saved even if there was nothing to upgrade, so that later calls return early.
    Saves::Get().PutBoolean(key, true);
}

bool ModelSpawnMapObject::IsAvailableToShowInfo(int& countShards) const {
    // Set before the comparison, so the caller gets the needed number even if the result is false.
    countShards =
        P::Get().MenuUpgradeWorker->GetPropertyDataByName(idObject, UpgradableParam::ShardsToOpen).GetValueInt();
    return Saves::Get().GetInt("cards_money_" + std::to_string(idObject)) >= countShards;
}

engine::Object& ModelSpawnMapObject::GetPrefab() const {
    const auto prefab = engine::Assets::Get().Held<engine::Template>(spawnObjectRef);
    if (!prefab)
        throw engine::Error("Asset is not loaded: " + spawnObjectRef + ", of " + name);
    return prefab->Root();
}

}  // namespace game
