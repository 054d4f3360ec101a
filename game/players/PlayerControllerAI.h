#pragma once

#include <cstdint>
#include <set>
#include <vector>

#include "engine/core/Task.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/players/Deck.h"
#include "game/players/FighterGroup.h"
#include "game/players/PlayerController.h"

namespace engine {
class Text;
}

namespace game {
class FsmAgent;
class PlaceForBuildWorker;
class PlaceForCave;
class PlaceForUnit;
class Worker;

// A side that isn't led by a human: a computer opponent, or the creatures of the map.
class PlayerControllerAI : public PlayerController {
public:
    // The key under which the start of the battle is saved.
    static constexpr const char* FsmAgentStart = "FsmAgentStart";

    void AddGoldPerKill() override;
    void AutoCraft() override;

    // True if this side decides for itself, with the state graph that its member names. Otherwise other code has to
    // lead it.
    bool Thinks() const;
    // Extra gold in each bag that its workers fill; drawn at random when the battle starts.
    std::int64_t BonusRandomMoney = 0;
    int MostBonusMoney() const;

    // The functions below are actions of the state graph. The side pays like any player, and the same limits apply.
    // SpawnObjectWithCoolDown buys the object and waits until it has appeared; its result is null if the purchase was
    // refused.
    engine::Task<MapObject*> SpawnObjectWithCoolDown(const ModelSpawnMapObject& objectSpawn);
    // Draws by weight among the cards that its castle's age allows; null if there are none.
    const ModelSpawnMapObject* DrawCard(std::vector<Deck::Unit> deck);
    bool IsLastSpawnObjectLockByCastle = false;  // the last draw preferred a card that needs a higher castle age
    // Orders a house at this place. Returns null if the house can't stand there, no worker is free, or the gold doesn't
    // suffice.
    PlaceForBuildWorker* OrderHouse(const ModelSpawnMapObject& house, engine::Vec2 place);
    // A random one of these cards that its castle's age allows, or null.
    const ModelSpawnMapObject* ChooseCard(const std::vector<std::int64_t>& ids);
    engine::Vec2 FuturePosForWareHouse;  // where this side wants to build its next warehouse

    FighterGroup AttackedUnits, DefenceUnits;  // arena bots put each squad into one: attackers and defenders
    int CountNotFightUnits() const;            // how many of the attackers aren't under attack

    // The callbacks that upgrades need: whether this side can pay, and the payment itself.
    game::ConditionMoney UpgradeConditionBuy() const;
    game::DecrementMoney UpgradeDecrement();

    // The functions below search for something, and return null if nothing fits.
    static const ModelSpawnMapObject* FindCard(CategorySpawnObject category);
    static const ModelSpawnMapObject* FindRandomSpawnObjectByType(TypeMapObject type);
    Worker* FindFreeWorker() const;
    std::vector<FightUnit*> Fighters() const;    // all fighters that it can give orders to
    FightUnit* FindRandomSquadUnit() const;      // a random fighter who isn't being attacked
    PlaceForCave* FindVisiblePlaceForCave();     // the nearest free discovered mine site, by length of the path
    PlaceForCave* FindInvisiblePlaceForCave();   // the nearest free undiscovered mine site, or else a discovered one
    PlaceForObj* FindRandomPlaceForObj() const;  // a free place where it may build
    PlaceForUnit* FindRandomPlaceForUnit() const;
    engine::Vec2 GetRandomPos() const;
    engine::Task<engine::Vec2> GetRandomVisiblePos() const;  // waits until it has drawn a position that it has seen

    // Enemy buildings that its fighters have discovered.
    void AddVisibleEnemyBuilding(MapObject& mapObject) { visibleEnemyBuildings.Add(mapObject); }
    int GetCountVisibleEnemiesBuildings() const { return visibleEnemyBuildings.Count(); }
    MapObject* GetRandomVisibleBuilding() const;  // null if there is none

protected:
    void OnInitialize() override;
    void OnInitializeSpawnPreset() override;
    std::shared_ptr<game::UpgradeWorker> CreateUpgradeWorker() const override;

private:
    class PlaceWithDistance {
    public:
        engine::Ref<PlaceForCave> placeForCave;
        float distanceToCastle = 0;
        bool isDiscovered = false;
    };
    void DiscoverPlaceForCave();  // discovers at most one site per call

    engine::Task<> Think();
    engine::Task<> ResetLastAttacked();
    engine::Task<> UpdateViewMoney(engine::Ref<engine::Text> moneyUi) const;
    void TryParseAllPlaceCave();
    void UpgradeDeck();
    void UpgradeMetaCastle();

    MapObjectList visibleEnemyBuildings;
    std::vector<PlaceWithDistance> allPlacesCave;  // nearest first; filled at the first use
    double nextDiscovery = 0;                      // game time from which the next site can be discovered
    std::set<int> trained;                         // ids of cards that already have their level for this battle
};

}  // namespace game
