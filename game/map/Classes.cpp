#include "game/map/Classes.h"

#include "engine/base/AddAs.h"
#include "engine/base/Classes.h"
#include "game/map/AttackedEmptyPoint.h"
#include "game/map/BlinkTarget.h"
#include "game/map/Castle.h"
#include "game/map/Cave.h"
#include "game/map/Chest.h"
#include "game/map/DestroySpawnUnitPoint.h"
#include "game/map/EffectsEmitter.h"
#include "game/map/FastUpgradeMapObject.h"
#include "game/map/HitStars.h"
#include "game/map/MapContent.h"
#include "game/map/MapController.h"
#include "game/map/MapInput.h"
#include "game/map/MapLock.h"
#include "game/map/MapSounds.h"
#include "game/map/NeutralUnit.h"
#include "game/map/NotWalkableZone.h"
#include "game/map/OrderMarks.h"
#include "game/map/PathLine.h"
#include "game/map/Reskin.h"
#include "game/map/SpawnPoint.h"
#include "game/map/TargetPointToEnemies.h"
#include "game/map/TestDistance.h"
#include "game/map/TestLineCentroid.h"
#include "game/map/Warehouse.h"
#include "game/map/ground/Classes.h"
#include "game/map/places/FreeGround.h"
#include "game/map/places/HighlightPlace.h"
#include "game/map/places/PlaceForCave.h"
#include "game/map/places/PlaceForUnit.h"
#include "game/map/sight/FogOfWar.h"
#include "game/map/sight/MapMarks.h"
#include "game/map/sight/MiniMap.h"
#include "game/map/sight/PlayerSight.h"
#include "game/map/sight/SmallMapMark.h"

namespace game {

void RegisterMap() {
    RegisterGround();
    engine::Classes::Get()
        .Add<AttackedEmptyPoint, BlinkTarget, Castle, Cave, Chest, DestroySpawnUnitPoint, EffectsEmitter,
             FastUpgradeMapObject, FogOfWar, FreeGround, HighlightPlace, HitStars, MapContent, MapController, MapInput,
             MapLock, MapMarks, MapSounds, MiniMap, NeutralUnit, NotWalkableZone, OrderMarks, PathLine,
             PlaceForBuildWorker, PlaceForCave, PlaceForObj, PlaceForUnit, PlayerSight, Reskin, SmallMapMark,
             SpawnPoint, SpawnUnitPoint, TargetPointToEnemies, TestDistance, TestLineCentroid, Warehouse>();
    engine::AddAs<engine::Record, SkinContainer>();
}

}  // namespace game
