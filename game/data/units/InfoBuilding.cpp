/*
 * Adds the rules for where a building may stand to the fields that ModelSpawnMapObject reads and
 * writes.
 */
#include "game/data/units/InfoBuilding.h"

namespace game {

void InfoBuilding::Describe(engine::Archive& archive) {
    ModelSpawnMapObject::Describe(archive);
    archive("isNotEmptyPlace", isNotEmptyPlace)("nearObjectIdConfig", nearObjectIdConfig)("nearDistance", nearDistance)(
        "isMinNearDistance", isMinNearDistance);
}

}  // namespace game
