#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <string_view>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "foundation/BigInteger.h"
#include "game/data/castles/MapSpawnPreset.h"
#include "game/players/BattleShop.h"
#include "game/players/CastleAges.h"
#include "game/players/Orders.h"
#include "game/players/PlayerObjects.h"
#include "game/players/Selection.h"
#include "game/units/MapObjectList.h"

namespace game {

class FightUnit;
class IMovable;
class InfoUpgrade;
class MapController;
class Member;
class ModelSpawnMapObject;
class MoveOrder;
class PlaceForObj;
class PlayerData;
class SpawnOnPlaceMsg;
class Squad;
class UpgradeWorker;

// Where something is spawned. A building stands on its place, if it has one. A unit without a position comes out of the
// player's gate.
class SpawnPlace {
public:
    PlaceForObj* place = nullptr;
    std::optional<engine::Vec3> position;
    std::optional<engine::Vec3> firstMove;
    bool isFlip = false;
    int spawnId = 0;              // 0: the next free id
    MapObject* object = nullptr;  // set if another device created the object: this is its copy here
};

// One side of a battle: what it owns and what it can do.
class PlayerController : public engine::Component {
public:
    // Set it before Initialize. The pointer keeps the battle's settings alive.
    std::shared_ptr<game::Member> Member;
    int PlayerId() const;
    bool IsLocal() const;       // true if this is the side of the player at this device
    bool IsPlayedHere() const;  // false: another device plays this side and sends what happens
    const game::PlayerData& PlayerData() const;
    MapController& Map() const;

    void Initialize();  // call it when all players of the battle have their controllers
    // Puts the side's first objects on the map; call it when all controllers are initialized.
    void InitializeSpawnPreset();

    game::Selection Selection{*this};
    game::Orders Orders{*this};
    game::BattleShop Shop{*this};
    game::CastleAges Ages{*this};

    // Puts a new unit, squad or house on the map. Returns the object, or the first fighter of a squad. Its OnStart runs
    // later, so the caller can still set more fields.
    MapObject& SpawnObject(const ModelSpawnMapObject& model, const SpawnPlace& where = {});
    // Spawns a single object, without the rest of its squad, and doesn't raise onSpawned.
    MapObject& SpawnOne(const ModelSpawnMapObject& model, const SpawnPlace& where);
    engine::Event<const ModelSpawnMapObject&> onSpawned;  // raised once for a whole squad
    engine::Event<MapObject&> onDestroyObject;
    // Where units appear, and where they go first, for each castle. After Initialize, neither list is empty; new units
    // use the first entries.
    std::vector<engine::Ref<engine::Object>> SpawnPoint, PointToFirstMove;
    engine::Vec3 RandomSpawnPoint() const;
    engine::Vec3 RandomPointToFirst() const;

    // The id of the object that this entry of Member::MapSpawnPreset puts on the map; 0: the next free id.
    int PresetSpawnId(std::size_t entry) const;

    // Creates a building site on open ground, and orders the chosen house there.
    PlaceForObj& CreateBuildPlaceForNone(engine::Vec3 position);
    engine::Event<> onCantBuild;
    void CantBuild() { onCantBuild.Raise(); }
    engine::Event<float> onStartBuild;  // work on a paid purchase begins; it takes this many seconds

    const std::vector<NameAndMapObject>& SpawnObjects() const { return objects.Kinds(); }
    const NameAndMapObject* FindListObjectsByName(std::string_view name) const { return objects.Find(name); }
    MapObject* FirstCastle() const;
    int GetCountsObject(std::string_view name) const;
    int GetCountsObjectById(int id) const { return objects.CountById(id); }
    // isOwn: searches this side's objects, otherwise all enemies'; null if not found.
    MapObject* FindObjectBySpawnId(int spawnId, bool isOwn) const;
    MapObject* FindObjectBySpawnIdInPreSpawned(int spawnId) const;
    template <class T>
    std::vector<T*> FindObjectsInPreSpawned() const {
        std::vector<T*> found;
        for (MapObject* item : PreSpawned())
            if (auto* fits = dynamic_cast<T*>(item))
                found.push_back(fits);
        return found;
    }
    template <class T>
    T* FindObjectInPreSpawned() const {
        const std::vector<T*> found = FindObjectsInPreSpawned<T>();
        return found.empty() ? nullptr : found.front();
    }
    const ObjectGrid& Grid() const { return objects.Grid(); }
    void NoteJump() { objects.Grid().NoteJump(); }
    void AddToSpawnObjects(MapObject& object) { objects.Add(object); }
    void RemoveFromSpawnObjects(MapObject& object) { objects.Remove(object); }
    // Called by every object that is destroyed: removes it from the lists and raises onDestroyObject.
    void DestroyMapObject(MapObject& object);
    void AddSquad(std::shared_ptr<Squad> squad);
    void RemoveSquad(const Squad& squad);
    const std::vector<std::shared_ptr<Squad>>& Squads() const { return squads; }
    int CountSquads() const { return static_cast<int>(squads.size()); }

    std::shared_ptr<game::UpgradeWorker> UpgradeWorker() const { return upgradeWorker; }
    void UpdateUpgradeWorker(std::shared_ptr<game::UpgradeWorker> worker);
    const CastleAgesModel& CurrentAge() const { return Ages.CurrentAge(); }
    int CastleLevel() const { return Ages.CastleLevel(); }
    engine::Event<> onUpgradeCastle;  // a paid upgrade of the castle is complete; free ages don't raise it

    // Sends a unit somewhere. Returns false if the unit ignores that and keeps its old order.
    static bool SetTargetForMovable(IMovable& movableUnit, MoveOrder order);
    // The length of the path between two points; infinite if there is none.
    static float GetDistanceToPointByPath(engine::Vec3 fromPoint, engine::Vec3 toPoint);
    // True if the point, or one near it, was ever seen. Always true on maps without fog.
    bool InViewArea(engine::Vec2 checkPoint) const;
    std::span<const engine::Vec2> KnownPoints() const { return checkViewTargets; }
    static constexpr float BesideKnown = 5;  // map units; points this near to a known one count as known

    // The enemies who attack this side.
    void AddAttackedTarget(MapObject& unit) { attackedTargets.Add(unit); }
    void RemoveAttackedTarget(const MapObject* unit) { attackedTargets.Remove(unit); }
    const MapObjectList& AttackedTargets() const { return attackedTargets; }
    void SetLastTimeAttacked(const MapObject& target);
    engine::Vec3 LastAttackedPos, LastAttackedPosBuilding;
    double LastTimeAttackUnits = 0, LastTimeAttackBuilding = 0;  // game time

    // The gold for battles. For the player at this device, these functions use MoneyController.
    foundation::BigInteger GetMoneyPlayer() const;
    void AddMoney(std::int64_t gold);
    void GiveBackMoney(std::int64_t gold);  // refunds a payment, which quests don't count as income
    void DecrementMoney(std::int64_t price);
    virtual void WorkerCraft(std::int64_t craftGold);  // called when a worker has brought gold home
    virtual void AddGoldPerKill();
    // Called every second. Overrides can add the castle's income. For the player at this device, GameScene adds it.
    virtual void AutoCraft() {}
    std::int64_t PlayerCraftGold = 0;  // gold that its workers have brought home; some goals set it back to 0
    std::map<int, std::int64_t> Dug;   // only in network battles: gold dug by its workers, by the site's spawnId

protected:
    virtual void OnInitialize() {}
    virtual void OnInitializeSpawnPreset() {}
    virtual std::shared_ptr<game::UpgradeWorker> CreateUpgradeWorker() const;
    virtual void SpawnMapPreset();
    virtual MapObject& CreateMapObject(const ModelSpawnMapObject& model, const SpawnPlace& where, engine::Vec3 position,
                                       int spawnId);
    virtual void OnUpgradeWorkerUpdate(const InfoUpgrade& upgrade);

private:
    void OnSpawnOnPlace(const SpawnOnPlaceMsg& message);
    void InitAllPoints(const MapSpawnPreset& preset);
    engine::Object& PutFlag(engine::Vec3 place);
    engine::Vec3 PositionOf(const ModelSpawnMapObject& model, const SpawnPlace& where) const;
    void SpawnSquad(const ModelSpawnMapObject& model, SpawnPlace where, FightUnit& first);
    MapObject& SpawnPresetObject(const ModelSpawnMapObject& model, const MapSpawnPreset::DefaultSpawnPreset& entry,
                                 int spawnId);
    PlaceForObj* FindPlaceByIdInRadius(float radius, engine::Vec2 position) const;
    std::vector<MapObject*> PreSpawned() const;
    static int NextSpawnId();
    static void SetPositionInSpace(const ModelSpawnMapObject& model, MapObject& object);

    PlayerObjects objects;
    std::vector<std::shared_ptr<Squad>> squads;
    MapObjectList attackedTargets;
    std::shared_ptr<game::UpgradeWorker> upgradeWorker;
    engine::Subscription upgradeUpdates, autoCraft, cardsLocked, cardsFree;
    std::int64_t money = 0;                              // not used for the player at this device
    mutable std::vector<engine::Vec2> checkViewTargets;  // points that InViewArea has found to be seen
};

}  // namespace game
