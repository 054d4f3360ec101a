#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Event.h"
#include "engine/core/Task.h"

namespace game {
class MapObject;
class ModelSpawnMapObject;
class PlaceForObj;
class PlayerController;
class Preparation;
class SpawnPlace;
enum class CategorySpawnObject;

// Why a player can't buy something in a battle now. If several reasons apply, the player is told the first one in this
// order.
enum class NoSale { None, LockedByCastle, MaxCount, NoWorkers, NotEnoughMoney, CoolingDown };

// Sells units and houses to a player during a battle. Cards and computer opponents both ask WhyNot before they buy.
class BattleShop {
public:
    explicit BattleShop(PlayerController& player) : player(player) {}

    std::int64_t PriceOf(const ModelSpawnMapObject& model) const;  // the price after the player's upgrades
    // The gold that the player gets for selling the house; 0: it can't be sold.
    std::int64_t WorthOf(const MapObject& house) const;
    NoSale WhyNot(const ModelSpawnMapObject& model) const;
    // Buys a unit or its squad: the player pays now, and the unit appears after its cool-down. Houses are not bought
    // here but ordered at the place where they will stand.
    bool Buy(const ModelSpawnMapObject& unit, const SpawnPlace& where);
    engine::Event<const ModelSpawnMapObject&, MapObject&> onBought;  // raised when a unit appears or a house is built

    // How many towers, squads or workers the player has. Other categories are not counted.
    int Count(CategorySpawnObject category) const;
    int MaxCount(CategorySpawnObject category) const;  // the limit in the castle's current age

    // Purchases that are paid for but not ready yet, oldest first.
    const std::vector<Preparation*>& Preparations() const { return preparations; }
    // A purchase of this model on which the work has begun, or null.
    const Preparation* InWork(const ModelSpawnMapObject& model) const;
    void BeginAt(const PlaceForObj* site);  // called when the worker has arrived at the site

private:
    friend class Preparation;

    engine::Task<> Recruit(const ModelSpawnMapObject& unit, SpawnPlace where);
    int CountOrdered(CategorySpawnObject category) const;

    PlayerController& player;
    std::vector<Preparation*> preparations;
};

}  // namespace game
