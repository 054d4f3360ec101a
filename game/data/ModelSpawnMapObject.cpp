#include "game/data/ModelSpawnMapObject.h"

#include "engine/assets/Assets.h"
#include "engine/objects/Template.h"
#include "game/data/InfoUpgrade.h"
#include "game/data/MainGameData.h"

namespace game {

void ModelSpawnMapObject::Describe(engine::Archive& archive) {
    ModelMapObject::Describe(archive);
    archive("cardIcon", cardIcon)("spineForMenu", spineForMenu)("spawnObjectRef", spawnObjectRef)(
        "additionalObjects", additionalObjects)("categorySpawnObject", categorySpawnObject)(
        "isOpenByDefault", isOpenByDefault)("isShowInCaserne", isShowInCaserne)("upgradeRef", upgradeRef)("unitEffects",
                                                                                                          unitEffects);
}

const InfoUpgrade* ModelSpawnMapObject::GetUpgrade() const {
    return dynamic_cast<const InfoUpgrade*>(MainGameData::Get().GetModelFromName(upgradeRef));
}

engine::Object& ModelSpawnMapObject::GetPrefab() const {
    const auto prefab = engine::Assets::Get().Held<engine::Template>(spawnObjectRef);
    if (!prefab)
        throw engine::Error("Asset is not loaded: " + spawnObjectRef + ", of " + name);
    return prefab->Root();
}

}  // namespace game
