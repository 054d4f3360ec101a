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

// Why a player cannot buy something in a battle now, in the order in which he is told.
enum class NoSale { None, LockedByCastle, MaxCount, NoWorkers, NotEnoughMoney, CoolingDown };

// What a player buys in a battle. Cards and computer opponents ask the same WhyNot.
class BattleShop {
public:
    explicit BattleShop(PlayerController& player) : player(player) {}

    std::int64_t PriceOf(const ModelSpawnMapObject& model) const;  // after its player's upgrades
    std::int64_t WorthOf(const MapObject& house) const;            // when its player sells it; 0: that is not for sale
    NoSale WhyNot(const ModelSpawnMapObject& model) const;
    // A unit or its squad: paid now, it comes after its cool-down. Houses are ordered where they are to stand.
    bool Buy(const ModelSpawnMapObject& unit, const SpawnPlace& where);
    engine::Event<const ModelSpawnMapObject&, MapObject&> onBought;  // units as they come, houses as they stand

    // Of towers, squads and workers; others are not counted.
    int Count(CategorySpawnObject category) const;
    int MaxCount(CategorySpawnObject category) const;  // in the present age

    const std::vector<Preparation*>& Preparations() const { return preparations; }  // paid, oldest first
    const Preparation* InWork(const ModelSpawnMapObject& model) const;              // none
    void BeginAt(const PlaceForObj* site);                                          // its worker has arrived

private:
    friend class Preparation;

    engine::Task<> Recruit(const ModelSpawnMapObject& unit, SpawnPlace where);
    int CountOrdered(CategorySpawnObject category) const;

    PlayerController& player;
    std::vector<Preparation*> preparations;
};

}  // namespace game
