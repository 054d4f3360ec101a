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

// A side that no human leads: a computer opponent, or the creatures of the map.
class PlayerControllerAI : public PlayerController {
public:
    static constexpr const char* FsmAgentStart = "FsmAgentStart";  // under which the battle's beginning is saved

    void AddGoldPerKill() override;
    void AutoCraft() override;

    // The side's own mind leads it, as the graph of its member says. Else somebody else has to.
    bool Thinks() const;
    std::int64_t BonusRandomMoney = 0;  // that each of its workers digs more at a time than others; drawn at the start
    int MostBonusMoney() const;

    // What its mind does: it pays as everybody does, and may have no more than others.
    // Until it is there. Gives it; none: refused.
    engine::Task<MapObject*> SpawnObjectWithCoolDown(const ModelSpawnMapObject& objectSpawn);
    const ModelSpawnMapObject* DrawCard(std::vector<Deck::Unit> deck);  // by weight, of those that it may have; none
    bool IsLastSpawnObjectLockByCastle = false;  // it would have liked another card, but its castle is too small
    PlaceForBuildWorker* OrderHouse(const ModelSpawnMapObject& house,
                                    engine::Vec2 place);                          // none: it cannot stand there
    const ModelSpawnMapObject* ChooseCard(const std::vector<std::int64_t>& ids);  // one that its castle allows; none
    engine::Vec2 FuturePosForWareHouse;                                           // near which the next one is wanted

    FighterGroup AttackedUnits, DefenceUnits;  // the bots of the arena tell each squad what it is for
    int CountNotFightUnits() const;            // attackers that nobody attacks

    // As upgrades want to know it: can its purse pay them, and then it does.
    game::UpgradeWorker::ConditionMoney UpgradeConditionBuy() const;
    game::UpgradeWorker::DecrementMoney UpgradeDecrement();

    // Whom and what it finds; none when there is nothing.
    static const ModelSpawnMapObject* FindCard(CategorySpawnObject category);
    static const ModelSpawnMapObject* FindRandomSpawnObjectByType(TypeMapObject type);
    Worker* FindFreeWorker() const;
    std::vector<FightUnit*> Fighters() const;    // all that it can send somewhere
    FightUnit* FindRandomSquadUnit() const;      // who is not attacked
    PlaceForCave* FindVisiblePlaceForCave();     // the nearest free one that it has found, by the way there
    PlaceForCave* FindInvisiblePlaceForCave();   // the nearest free one that it has not; all found: as above
    PlaceForObj* FindRandomPlaceForObj() const;  // a free one that it may build on
    PlaceForUnit* FindRandomPlaceForUnit() const;
    engine::Vec2 GetRandomPos() const;
    engine::Task<engine::Vec2> GetRandomVisiblePos() const;  // once it has thought of one that it has seen

    // What its fighters have found of its enemies.
    void AddVisibleEnemyBuilding(MapObject& mapObject) { visibleEnemyBuildings.Add(mapObject); }
    int GetCountVisibleEnemiesBuildings() const { return visibleEnemyBuildings.Count(); }
    MapObject* GetRandomVisibleBuilding() const;  // none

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
    void DiscoverPlaceForCave();  // one at a time

    engine::Task<> Think();
    engine::Task<> ResetLastAttacked();
    engine::Task<> UpdateViewMoney(engine::Ref<engine::Text> moneyUi) const;
    void TryParseAllPlaceCave();
    void UpgradeDeck();
    void UpgradeMetaCastle();

    MapObjectList visibleEnemyBuildings;
    std::vector<PlaceWithDistance> allPlacesCave;  // nearest first; found when first asked for
    double nextDiscovery = 0;                      // game time
    std::set<int> trained;                         // cards that have the level of this battle
};

}  // namespace game
