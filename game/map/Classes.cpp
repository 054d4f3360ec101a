#include "game/map/Classes.h"

#include "engine/base/Classes.h"
#include "game/map/AttackedEmptyPoint.h"
#include "game/map/Castle.h"
#include "game/map/Chest.h"
#include "game/map/DestroySpawnUnitPoint.h"
#include "game/map/FastUpgradeMapObject.h"
#include "game/map/HitStars.h"
#include "game/map/MapContent.h"
#include "game/map/MapController.h"
#include "game/map/MapSounds.h"
#include "game/map/NeutralUnit.h"
#include "game/map/NotWalkableZone.h"
#include "game/map/PlaceForObj.h"
#include "game/map/TargetPointToEnemies.h"
#include "game/map/ground/Classes.h"

namespace game {

void RegisterMap() {
    RegisterGround();
    engine::Classes::Get()
        .Add<AttackedEmptyPoint>("AttackedEmptyPoint")
        .Add<Castle>("Castle")
        .Add<Chest>("Chest")
        .Add<DestroySpawnUnitPoint>("DestroySpawnUnitPoint")
        .Add<FastUpgradeMapObject>("FastUpgradeMapObject")
        .Add<HitStars>("HitStars")
        .Add<MapContent>("MapContent")
        .Add<MapController>("MapController")
        .Add<MapSounds>("MapSounds")
        .Add<NeutralUnit>("NeutralUnit")
        .Add<NotWalkableZone>("NotWalkableZone")
        .Add<PlaceForObj>("PlaceForObj")
        .Add<SpawnUnitPoint>("SpawnUnitPoint")
        .Add<TargetPointToEnemies>("TargetPointToEnemies");
}

}  // namespace game
