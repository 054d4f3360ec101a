/*
 * Removes the named components from its object once, at the start, and then destroys itself.
 * Outside a net game the componentsOffline list goes. In a net game the other list goes, unless
 * the object is played here, and then nothing is removed.
 */
#include "game/battle/net/RemoveComponentsIfWebGame.h"

#include "engine/base/Archive.h"
#include "engine/match/RoomClient.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "game/battle/BattleManager.h"
#include "game/battle/Member.h"
#include "game/common/RemoveComponents.h"
#include "game/units/MapObject.h"

namespace game {

void RemoveComponentsIfWebGame::Describe(engine::Archive& archive) {
    archive("components", components)("componentsOffline", componentsOffline);
}

void RemoveComponentsIfWebGame::OnStart() {
    if (!BattleManager::IsNetGame())
        RemoveComponents(*Owner(), componentsOffline);
    else if (!IsPlayedHere())
        RemoveComponents(*Owner(), components);
    engine::Destroy(this);
}

// An object is played by its owner's device. The room's master plays for computers and for the map's creatures.
bool RemoveComponentsIfWebGame::IsPlayedHere() const {
    const auto* object = Owner()->Get<MapObject>();
    const Member* owner = object ? BattleManager::FindPlayerById(object->PlayerId) : nullptr;
    // An object without a MapObject, or with a PlayerId that no player has, counts as shown, so it
    // loses its components list.
    if (!owner)
        return false;
    const engine::RoomClient& rooms = engine::RoomClient::Get();
    return owner == BattleManager::ThisPlayer() ||
           (owner->PlayerType != PlayerType::Player && rooms.Me() == rooms.Master());
}

}  // namespace game
