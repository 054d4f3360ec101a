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
    // The key under which Saves keeps the game time when the battle was set up.
    static constexpr const char* FsmAgentStart = "FsmAgentStart";

    void AddGoldPerKill() override;
    void AutoCraft() override;

    // True if this side decides for itself, by the state graph in Member::BotFsmData.
    bool Thinks() const;
    // Extra gold in each bag that its workers fill; drawn at random when the battle starts.
    std::int64_t BonusRandomMoney = 0;
    int MostBonusMoney() const;

    // Buys the object and waits until it has appeared. The result is null if the purchase was refused.
    engine::Task<MapObject*> SpawnObjectWithCoolDown(const ModelSpawnMapObject& objectSpawn);
    // Draws by weight among the cards that its castle's age allows; null if there are none.
    const ModelSpawnMapObject* DrawCard(std::vector<Deck::Unit> deck);
    bool IsLastSpawnObjectLockByCastle = false;  // the last DrawCard has met a card that needs a higher castle age
    // Orders a house at this place. Returns null if the house can't stand there, no worker is free, or the gold doesn't
    // suffice.
    PlaceForBuildWorker* OrderHouse(const ModelSpawnMapObject& house, engine::Vec2 place);
    const ModelSpawnMapObject* ChooseCard(const std::vector<std::int64_t>& ids);
    engine::Vec2 FuturePosForWareHouse;

    FighterGroup AttackedUnits, DefenceUnits;  // arena bots put each squad's first fighter into one of these
    int CountNotFightUnits() const;            // how many of AttackedUnits aren't attacked by units

    game::ConditionMoney UpgradeConditionBuy() const;
    game::DecrementMoney UpgradeDecrement();

    static const ModelSpawnMapObject* FindCard(CategorySpawnObject category);
    static const ModelSpawnMapObject* FindRandomSpawnObjectByType(TypeMapObject type);
    Worker* FindFreeWorker() const;
    std::vector<FightUnit*> Fighters() const;
    FightUnit* FindRandomSquadUnit() const;
    PlaceForCave* FindVisiblePlaceForCave();  // the free discovered mine site with the shortest path from the castle
    // The nearest free mine site that isn't discovered yet; once all are discovered, the nearest free one.
    PlaceForCave* FindInvisiblePlaceForCave();
    PlaceForObj* FindRandomPlaceForObj() const;
    PlaceForUnit* FindRandomPlaceForUnit() const;
    engine::Vec2 GetRandomPos() const;
    engine::Task<engine::Vec2> GetRandomVisiblePos() const;

    void AddVisibleEnemyBuilding(MapObject& mapObject) { visibleEnemyBuildings.Add(mapObject); }
    int GetCountVisibleEnemiesBuildings() const { return visibleEnemyBuildings.Count(); }
    MapObject* GetRandomVisibleBuilding() const;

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
    // The nearest to the castle comes first. Sites that no path leads to are left out.
    std::vector<PlaceWithDistance> allPlacesCave;
    double nextDiscovery = 0;  // game time from which the next site can be discovered
    std::set<int> trained;     // ids of cards to which ChooseCard has given a level
};

}  // namespace game
