/*
 * Decides what a player may buy in a battle and carries out the purchase of units. WhyNot combines
 * the castle's age, the limits, workers, money and running orders into one answer, and Buy goes on
 * only if it is None. Recruit then runs on the player as a coroutine: it holds a Preparation
 * through the cool-down, spawns the unit and raises onBought. The list of preparations has raw
 * pointers; nothing here adds to it or removes from it, but Preparation is a friend and can reach
 * it.
 */
#include "game/players/BattleShop.h"

#include <algorithm>

#include "engine/core/Waits.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/CastleAgesModel.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/map/places/PlaceForBuildWorker.h"
#include "game/players/PlayerController.h"
#include "game/players/Preparation.h"
#include "game/units/UpgradeWorker.h"

namespace game {

std::int64_t BattleShop::PriceOf(const ModelSpawnMapObject& model) const {
    return player.UpgradeWorker()->GetPropertyDataByName(model.idObject, UpgradableParam::Price).GetValueLong();
}

std::int64_t BattleShop::WorthOf(const MapObject& house) const {
    const ModelSpawnMapObject* model = MainGameData::Get().FindUnitOrBuildingModelById(house.idInConfig);
    // Half of the upgraded price, rounded down: a price of 75 gives 37. An unknown id or a model
    // that isn't a building gives 0.
    return model && model->GetType() == TypeMapObject::Building ? PriceOf(*model) / 2 : 0;
}

NoSale BattleShop::WhyNot(const ModelSpawnMapObject& model) const {
    const CategorySpawnObject category = model.categorySpawnObject;
    const int most = MaxCount(category);
    if (player.Ages.IsLockedIdUnitByCastle(model))
        return NoSale::LockedByCastle;
    // Orders count as if they stood already, or a player could pass the limit during a cool-down.
    // With a limit of 5, four towers and one order are enough to refuse.
    if (most > 0 && Count(category) + CountOrdered(category) >= most)
        return NoSale::MaxCount;
    if (model.GetType() == TypeMapObject::Building && player.GetCountsObject("Worker") == 0)
        return NoSale::NoWorkers;
    if (player.GetMoneyPlayer() < PriceOf(model))
        return NoSale::NotEnoughMoney;
    // An order that hasn't begun doesn't count as cooling down, so the same house can be ordered
    // for another place meanwhile.
    return InWork(model) ? NoSale::CoolingDown : NoSale::None;
}

int BattleShop::Count(CategorySpawnObject category) const {
    switch (category) {
        case CategorySpawnObject::Towers:
            // Towers of derived types are included, as ProtectBuild gives them this same kind
            // name.
            return player.GetCountsObject("ProtectBuild");
        case CategorySpawnObject::Units:
            return player.CountSquads();
        case CategorySpawnObject::Worker:
            return player.GetCountsObject("Worker");
        default:
            return 0;
    }
}

int BattleShop::MaxCount(CategorySpawnObject category) const {
    const CastleAgesModel& age = player.CurrentAge();
    switch (category) {
        case CategorySpawnObject::Towers:
            return static_cast<int>(age.CountTowers);
        case CategorySpawnObject::Units:
            return static_cast<int>(age.CountUnits);
        case CategorySpawnObject::Worker:
            return player.Ages.GetMaxCountWorkers();
        default:
            return 0;
    }
}

// Includes orders that haven't begun yet, unlike InWork.
int BattleShop::CountOrdered(CategorySpawnObject category) const {
    return static_cast<int>(std::ranges::count(preparations, category,
                                               [](const Preparation* one) { return one->Model.categorySpawnObject; }));
}

// Models are compared by address, so the caller must pass the very object that was ordered, not a
// copy.
const Preparation* BattleShop::InWork(const ModelSpawnMapObject& model) const {
    const auto found = std::ranges::find_if(
        preparations, [&](const Preparation* one) { return &one->Model == &model && one->HasBegun(); });
    return found == preparations.end() ? nullptr : *found;
}

void BattleShop::BeginAt(const PlaceForObj* site) {
    for (Preparation* order : preparations)
        if (order->Place && order->Place.Get() == site)
            order->Begin();
}

bool BattleShop::Buy(const ModelSpawnMapObject& unit, const SpawnPlace& where) {
    if (WhyNot(unit) != NoSale::None)
        return false;
    player.Start(Recruit(unit, where));
    return true;
}

// The unit is held by reference through the whole cool-down, so its model must outlive the
// coroutine. The place is taken by value, since the caller's object may be gone by then.
engine::Task<> BattleShop::Recruit(const ModelSpawnMapObject& unit, SpawnPlace where) {
    Preparation order(player, unit);
    order.Begin();
    co_await engine::Until([&order] { return order.IsReady(); });
    // The unit is spawned before the event, because listeners receive the new object.
    MapObject& first = player.SpawnObject(unit, where);
    order.Spend();
    onBought.Raise(unit, first);
}

}  // namespace game
