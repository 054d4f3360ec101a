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

// Why a player can't buy something in a battle now. If several reasons apply, BattleShop returns the first one in this
// order.
enum class NoSale { None, LockedByCastle, MaxCount, NoWorkers, NotEnoughMoney, CoolingDown };

// What a player can buy during a battle, and the purchases that aren't ready yet.
class BattleShop {
public:
    explicit BattleShop(PlayerController& player) : player(player) {}

    std::int64_t PriceOf(const ModelSpawnMapObject& model) const;  // as the player's upgrades have changed it
    // The gold for selling the house; 0: it can't be sold.
    std::int64_t WorthOf(const MapObject& house) const;
    NoSale WhyNot(const ModelSpawnMapObject& model) const;
    // Buys a unit or a squad. The player pays now, and it appears after its cool-down. Houses are not bought here but
    // ordered at the place where they will stand.
    bool Buy(const ModelSpawnMapObject& unit, const SpawnPlace& where);
    engine::Event<const ModelSpawnMapObject&, MapObject&> onBought;  // raised when a bought unit or house appears

    // Counts towers, squads or workers. Returns 0 for other categories.
    int Count(CategorySpawnObject category) const;
    int CountOrdered(CategorySpawnObject category) const;  // purchases of the category that aren't ready yet
    int MaxCount(CategorySpawnObject category) const;      // depends on the castle's age; 0: no limit

    // Purchases that aren't ready yet, oldest first.
    const std::vector<Preparation*>& Preparations() const { return preparations; }
    const Preparation* InWork(const ModelSpawnMapObject& model) const;
    void BeginAt(const PlaceForObj* site);

private:
    friend class Preparation;

    engine::Task<> Recruit(const ModelSpawnMapObject& unit, SpawnPlace where);

    PlayerController& player;
    std::vector<Preparation*> preparations;
};

}  // namespace game
