/*
 * Tells an archive the field names of the objects that a seat starts with and of the units to load
 * for later.
 */
#include "game/data/castles/MapSpawnPreset.h"

namespace game {

void MapSpawnPreset::DefaultSpawnPreset::Describe(engine::Archive& archive) {
    archive("spawnMapObjectName", spawnMapObjectName)("position", position)("flipX", flipX)(
        "movePosition", movePosition)("spawnId", spawnId)("addScript", addScript);
    // The properties go through their own helper, not through the chained calls.
    DescribeProperties(archive, "upgradableParam", upgradableParam);
}

void MapSpawnPreset::Describe(engine::Archive& archive) {
    archive("anotherLoadIdUnits", AnotherLoadIdUnits)("listPreset", listPreset);
}

}  // namespace game
