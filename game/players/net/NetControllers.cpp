#include "game/players/net/NetControllers.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <utility>

#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/data/Log.h"
#include "engine/match/RoomClient.h"
#include "engine/objects/Object.h"
#include "game/battle/BattleManager.h"
#include "game/battle/net/PhotonManager.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/data/units/InfoBuilding.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/map/places/PlaceForObj.h"
#include "game/players/PlayerData.h"
#include "game/players/net/Calls.h"
#include "game/units/MapObject.h"

namespace game {

namespace NetSender {

void Send(const PlayerController& player, PlayerAction action, engine::Values param) {
    PhotonManager::Get().SendPlayerActionEvent(action, player.PlayerId(), std::move(param));
}

MapObject* Spawn(const PlayerController& player, const ModelSpawnMapObject& model, const SpawnPlace& where,
                 engine::Vec3 position, int spawnId) {
    calls::Birth birth{player.PlayerId(), model.idObject, spawnId};
    if (const auto* house = dynamic_cast<const InfoBuilding*>(&model); house && where.place)
        birth.place = house->isNotEmptyPlace ? engine::Value(where.place->spawnId) : engine::Value(position);
    engine::Object* object =
        engine::RoomClient::Get().Spawn(model.spawnObjectRef, position, engine::AsValues(std::move(birth)));
    return object ? object->Get<MapObject>() : nullptr;
}

void TellOwn(const PlayerController& player) {
    actions::Own own{.home = player.PlayerCraftGold};
    for (const auto& [site, gold] : player.Dug)
        own.dug.insert(own.dug.end(), {site, static_cast<int>(gold)});
    for (const NameAndMapObject& kind : player.SpawnObjects())
        for (const MapObject* object : kind.MapObjects)
            own.objects.push_back(object->spawnId);
    Send(player, std::move(own));
}

engine::Task<> TellOwnOften(const PlayerController& player) {
    while (true) {
        co_await engine::RealSeconds(1);
        if (BattleManager::IsRunning())
            TellOwn(player);
    }
}

}  // namespace NetSender

void PlayerControllerPhotonSender::PlayAnimationOnOtherObject(std::string_view nameAnim, int spawnId,
                                                              float timeScale) const {
    NetSender::Send(*this, actions::PlaySpineAnimation{std::string(nameAnim), spawnId, timeScale});
}

void PlayerControllerPhotonReceiver::OnInitialize() {
    ReceivingController::OnInitialize();
    constexpr int anybodys = 9;  // always allowed, because the rarest cards begin at this level
    const MetaCastle& castle = BattleManager::CastleConfig();
    for (const ModelMapObject* unit : MainGameData::Get().ReturnListByType(TypeMapObject::Unit))
        if (const InfoUpgrade* upgrade = dynamic_cast<const ModelSpawnMapObject&>(*unit).GetUpgrade())
            highestGift = std::max(highestGift, UpgradeWorker()->GetStateUpgrade(*upgrade).level + 1);
    highestGift = std::max({highestGift + static_cast<int>(P::Get().config->Data.NetralMaxLevel), anybodys,
                            static_cast<int>(castle.LevelUnits)});
    for (const RewriteLevel& own : castle.RewriteLevelUnits)
        highestGift = std::max(highestGift, static_cast<int>(own.Level));
    AddMoney(BattleManager::CastleConfig().StartMoneyPlayer);
    onDestroyObject.Connect(this, [this](const MapObject& object) {
        if (object.Health.Hp > 0)
            AddMoney(Shop.WorthOf(object));  // an object that is removed with hit points left counts as sold
    });
    for (const auto& enemy : BattleManager::Players())
        if (enemy->PlayerController && enemy->IsEnemyOf(*Member))
            enemy->PlayerController->onDestroyObject.Connect(this, [this](const MapObject& object) {
                if (object.Health.Hp <= 0)
                    PlayerController::AddGoldPerKill();
            });
}

// Also adds what the other player's castle has produced while this game was in the background for a moment.
void PlayerControllerPhotonReceiver::AutoCraft() {
    constexpr double longest = 10;  // seconds; a longer gap only counts as one second
    const double now = engine::Clock::Get().RealTime(), passed = now - std::exchange(lastCraft, now);
    const double steps = passed < longest ? std::max(std::round(passed), 1.0) : 1;
    AddMoney(P::Get().config->Data.CastleCraft * static_cast<std::int64_t>(steps));
}

bool PlayerControllerPhotonReceiver::Pay(std::int64_t price) {
    constexpr std::int64_t onItsWay = 100;  // gold that the player may have earned but that wasn't reported yet
    if (GetMoneyPlayer() + onItsWay < price) {
        engine::Log(engine::LogLevel::Info, "Another player wants to pay " + std::to_string(price) +
                                                " gold, but has only " + GetMoneyPlayer().ToString() + ".");
        return false;
    }
    AddMoney(-price);
    return true;
}

void PlayerControllerPhotonReceiver::Learn(std::function<bool()> next) {
    constexpr std::size_t most = 20;
    if (!next() && unpaid.size() < most)
        unpaid.push_back(std::move(next));
}

void PlayerControllerPhotonReceiver::Compare(const actions::Own& own) {
    ReceivingController::Compare(own);
    std::erase_if(unpaid, [](const std::function<bool()>& learn) { return learn(); });
}

// Upgrades during a battle cost gold. Other upgrades are only allowed for cards that the map gives, up to
// `highestGift`.
bool PlayerControllerPhotonReceiver::MayLearn(const InfoUpgrade& upgrade) {
    const UpgradeLevel* next = UpgradeWorker()->TryGetNextUpgrade(upgrade);
    if (!next || upgrade.fastUpgrade)
        return next && Pay(next->priceUpgrade);
    return UpgradeWorker()->GetStateUpgrade(upgrade).level + 1 < highestGift &&
           std::ranges::any_of(Member->MapSpawnPreset->listPreset, [&](const auto& gift) {
               const auto* model = dynamic_cast<const ModelSpawnMapObject*>(
                   MainGameData::Get().GetModelFromName(gift.spawnMapObjectName));
               return model && model->GetUpgrade() == &upgrade && !PlayerData().Deck.Contains(model->idObject);
           });
}

// Bought units must appear at the player's gate, with the units of a squad in a column. A house must stand near another
// object of the player, because a worker has to come to build it.
bool PlayerControllerPhotonReceiver::CanComeAt(const ModelSpawnMapObject& model, engine::Vec2 place) const {
    constexpr float betweenUnits = 1.5f, near = 3, nearHouse = 8;
    if (model.GetType() != TypeMapObject::Unit)
        return std::ranges::any_of(Whereabouts::Get().Near(Member->Device, place, nearHouse), &Presence::lives);
    const float most = near + betweenUnits * static_cast<float>(Births::SquadSize(*this, model));
    return std::ranges::any_of(SpawnPoint,
                               [&](const auto& gate) { return engine::Distance(gate->Position(), place) < most; });
}

// The castle limits the number of squads. Here their units come one by one, so each one counts as its share of a squad.
bool PlayerControllerPhotonReceiver::HasRoomFor(const ModelSpawnMapObject& model) const {
    constexpr float rounding = 0.01f;
    if (model.categorySpawnObject != CategorySpawnObject::Units)
        return true;
    const auto shareOf = [this](const ModelSpawnMapObject& unit) {
        return 1 / static_cast<float>(Births::SquadSize(*this, unit));
    };
    float army = shareOf(model);
    const auto add = [&](const MapObject* unit) {
        const bool isDying = unit->Health.MaxHp > 0 && unit->Health.Hp <= 0;  // a new unit has no hit points yet
        if (!isDying && PlayerData().Deck.Contains(unit->idInConfig))
            army += shareOf(*MainGameData::Get().FindUnitOrBuildingModelById(unit->idInConfig));
    };
    for (const char* kind : {"FightUnit", "DistanceFightUnit"})
        if (const NameAndMapObject* units = FindListObjectsByName(kind))
            std::ranges::for_each(units->MapObjects, add);
    return army < static_cast<float>(Shop.MaxCount(CategorySpawnObject::Units)) + rounding;
}

bool PlayerControllerPhotonReceiver::MayCreate(const ModelSpawnMapObject& model, int spawnId, engine::Vec2 place) {
    const auto isPaid = [&] {
        const std::int64_t price = Shop.PriceOf(model);
        return price <= 0 ? IsOfAbility(model)
                          : PlayerData().Deck.Offers(model) && HasRoomFor(model) && CanComeAt(model, place) &&
                                Pay(price / Births::SquadSize(*this, model));
    };
    return !Births.Believed.contains(spawnId) && (Births.IsGift(model, spawnId, place) || isPaid()) &&
           Births.Believed.insert(spawnId).second;
}

// Returns true for objects that the player's units throw, leave behind or summon. They cost nothing.
bool PlayerControllerPhotonReceiver::IsOfAbility(const ModelSpawnMapObject& model) const {
    return std::ranges::any_of(PlayerData().Deck.Units, [&](const Deck::Unit& card) {
        const ModelSpawnMapObject* unit = MainGameData::Get().FindUnitOrBuildingModelById(card.Id);
        return unit && std::ranges::any_of(unit->additionalObjects, [&](const ObjectNameSerialize& name) {
                   return MainGameData::Get().GetModelFromName(name) == &model;
               });
    });
}

}  // namespace game
