#include "game/players/net/NetControllers.h"

#include <utility>

#include "engine/match/Rooms.h"
#include "engine/objects/Object.h"
#include "game/data/InfoBuilding.h"
#include "game/flow/net/PhotonManager.h"
#include "game/map/places/PlaceForObj.h"
#include "game/units/MapObject.h"

namespace game::NetSender {

void Send(const PlayerController& player, PlayerAction action, engine::Values param) {
    PhotonManager::Get().SendPlayerActionEvent(action, player.PlayerId(), std::move(param));
}

MapObject* Spawn(const PlayerController& player, const ModelSpawnMapObject& model, const SpawnPlace& where,
                 engine::Vec3 position, int spawnId) {
    engine::Values data{player.PlayerId(), model.idObject, spawnId};
    if (const auto* house = dynamic_cast<const InfoBuilding*>(&model); house && where.place)
        data.push_back(house->isNotEmptyPlace ? engine::Value(where.place->spawnId) : engine::Value(position));
    engine::Object* object = engine::Rooms::Get().Spawn(model.spawnObjectRef, position, std::move(data));
    return object ? object->Get<MapObject>() : nullptr;
}

}  // namespace game::NetSender
