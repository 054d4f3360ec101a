#include "game/players/net/NetControllers.h"

#include <algorithm>
#include <string>
#include <utility>

#include "engine/match/Rooms.h"
#include "engine/objects/Object.h"
#include "game/common/P.h"
#include "game/data/CastlesConfig.h"
#include "game/data/Config.h"
#include "game/data/InfoBuilding.h"
#include "game/data/MainGameData.h"
#include "game/flow/BattleManager.h"
#include "game/flow/net/PhotonManager.h"
#include "game/map/places/PlaceForObj.h"
#include "game/players/PlayerData.h"
#include "game/units/MapObject.h"

namespace game {

namespace NetSender {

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

}  // namespace NetSender

void PlayerControllerPhotonSender::PlayAnimationOnOtherObject(std::string_view nameAnim, int spawnId,
                                                              float timeScale) const {
    NetSender::Send(*this, PlayerAction::PlaySpineAnimation, {std::string(nameAnim), spawnId, timeScale});
}

// The other player's gold.

void PlayerControllerPhotonReceiver::OnInitialize() {
    ReceivingController::OnInitialize();
    AddMoney(BattleManager::CastleConfig().StartMoneyPlayer);
    for (const auto& enemy : BattleManager::Players())
        if (enemy->PlayerController && enemy->IsEnemyOf(*Member))
            enemy->PlayerController->onDestroyObject.Connect(this, [this](const MapObject& object) {
                if (object.Health.Hp <= 0)
                    PlayerController::AddGoldPerKill();
            });
}

void PlayerControllerPhotonReceiver::AutoCraft() { AddMoney(P::Get().config->Data.CastleCraft); }

bool PlayerControllerPhotonReceiver::Pay(std::int64_t price) {
    constexpr std::int64_t onItsWay = 100;  // gold of which nothing is known here yet
    if (GetMoneyPlayer() + onItsWay < price)
        return false;
    AddMoney(-price);
    return true;
}

// One of a squad costs his share of it.
bool PlayerControllerPhotonReceiver::MayBear(const ModelSpawnMapObject& model, int spawnId) {
    if (!Births.IsNew(spawnId))
        return false;
    if (Births.IsGift(model, spawnId))
        return true;
    const std::int64_t price = Shop.PriceOf(model);
    return price > 0 ? Pay(price / Births::SquadSize(*this, model)) : IsOfAbility(model);
}

// What his units throw, leave behind or call has no price.
bool PlayerControllerPhotonReceiver::IsOfAbility(const ModelSpawnMapObject& model) const {
    return std::ranges::any_of(PlayerData().Deck.Units, [&](const Deck::Unit& card) {
        const ModelSpawnMapObject* unit = MainGameData::Get().FindUnitOrBuildingModelById(card.Id);
        return unit && std::ranges::any_of(unit->additionalObjects, [&](const ObjectNameSerialize& name) {
                   return MainGameData::Get().GetModelFromName(name) == &model;
               });
    });
}

}  // namespace game
