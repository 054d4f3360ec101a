#include "game/map/MapContent.h"

#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "game/map/MapController.h"
#include "game/units/MapObject.h"

namespace game {

void MapContent::Describe(engine::Archive& archive) {
    archive("sizeMap", sizeMap)("factorSpeedCamera", factorSpeedCamera)("draggableZoneOffset", draggableZoneOffset)(
        "nameFlyZone", nameFlyZone)("nameFlyAgent", nameFlyAgent)("heightFlyZone", heightFlyZone)("flyNavMeshSurface",
                                                                                                  flyNavMeshSurface);
}

void MapContent::LoadPreSpawnedItems() {
    preSpawnedItems.clear();
    for (MapObject* item : Owner()->GetBelow<MapObject>()) {
        item->Map = MapController::Get();
        item->spawnId = StartSpawnIdForPrespawned + static_cast<int>(preSpawnedItems.size());
        preSpawnedItems.emplace_back(item);
    }
}

}  // namespace game
