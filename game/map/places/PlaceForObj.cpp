#include "game/map/places/PlaceForObj.h"

#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "game/battle/BattleManager.h"
#include "game/common/GameMessages.h"
#include "game/players/PlayerController.h"

namespace game {

void PlaceForObj::Describe(engine::Archive& archive) {
    MapObject::Describe(archive);
    archive("IsDestroyAfterBuildDestroyed", IsDestroyAfterBuildDestroyed);
}

bool PlaceForObj::BelongsTo(const PlayerController& player) const {
    return isBothPlayerOwner || PlayerId == player.PlayerId();
}

void PlaceForObj::BuildObjectOnPlace(PlayerController& playerControllerBuild, int isForceSelectId) {
    if (!isBuildOnPlace && !playerControllerBuild.Orders.IsLockBuild)
        BeginBuild(playerControllerBuild, isForceSelectId);
}

void PlaceForObj::BeginBuild(PlayerController& playerController, int id) {
    SpawnPlayerId = isBothPlayerOwner ? playerController.PlayerId() : PlayerId;
    Publish(SpawnOnPlaceMsg(this, id));
    OnStartBuild(playerController);
}

void PlaceForObj::MouseDown() {
    if (PlayerController* player = BattleManager::ThisPlayerController(); player && BelongsTo(*player))
        BuildObjectOnPlace(*player);
}

void PlaceForObj::BindObject(MapObject& object) { Start(Watch(&object)); }

engine::Task<> PlaceForObj::Watch(engine::Ref<MapObject> object) {
    isBuildOnPlace = true;
    occupant = object;
    occupiedSince = engine::Clock::Get().Time();
    OnBuild(*object);
    co_await engine::Until([&object] { return !object; });
    OnBuildDestroy();
    isBuildOnPlace = false;
    if (IsDestroyAfterBuildDestroyed)
        engine::Destroy(Owner());
}

}  // namespace game
