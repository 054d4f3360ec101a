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

// Where something is spawned. What is left empty is decided by what it is: buildings stand on their place, units come
// out of the player's gate.
class SpawnPlace {
public:
    PlaceForObj* place = nullptr;
    std::optional<engine::Vec3> position;
    std::optional<engine::Vec3> firstMove;  // where a unit goes at once
    bool isFlip = false;
    int spawnId = 0;              // 0: the next that is free
    MapObject* object = nullptr;  // another device has made it, and this is what is seen of it here
};

// One side of a battle: what it owns and can do. Map objects, computer players, win targets and the screen ask it.
class PlayerController : public engine::Component {
public:
    std::shared_ptr<game::Member> Member;  // for whom it plays: set before Initialize. Keeps the battle's definition
    int PlayerId() const;                  // 0 without a member
    bool IsLocal() const;                  // plays for the player at this device
    bool IsPlayedHere() const;             // false: another device does, and tells what happens
    const game::PlayerData& PlayerData() const;
    MapController& Map() const;

    void Initialize();             // once all players of the battle have their controllers
    void InitializeSpawnPreset();  // puts what they begin with on the map, once all are initialized

    // What it can do with them, and with its gold.
    game::Selection Selection{*this};
    game::Orders Orders{*this};
    game::BattleShop Shop{*this};
    game::CastleAges Ages{*this};

    // Spawning. Gives the object; of fighters the first of their squad. Their OnStart comes later, so that more can be
    // set on them.
    MapObject& SpawnObject(const ModelSpawnMapObject& model, const SpawnPlace& where = {});
    MapObject& SpawnOne(const ModelSpawnMapObject& model, const SpawnPlace& where);  // alone, and nobody is told
    engine::Event<const ModelSpawnMapObject&> onSpawned;                             // once for each squad
    engine::Event<MapObject&> onDestroyObject;
    std::vector<engine::Ref<engine::Object>> SpawnPoint, PointToFirstMove;  // never empty; the first ones are used
    engine::Vec3 RandomSpawnPoint() const;
    engine::Vec3 RandomPointToFirst() const;

    int PresetSpawnId(std::size_t entry) const;  // of what the map gives it; 0: the next that is free

    // A building site on empty ground, where a worker builds at once what its player has chosen.
    PlaceForObj& CreateBuildPlaceForNone(engine::Vec3 position);
    engine::Event<> onCantBuild;  // an ordered house will not be built
    void CantBuild() { onCantBuild.Raise(); }
    engine::Event<float> onStartBuild;  // the work on something that is paid begins, and takes so many seconds

    // What it owns.
    const std::vector<NameAndMapObject>& SpawnObjects() const { return objects.Kinds(); }
    const NameAndMapObject* FindListObjectsByName(std::string_view name) const { return objects.Find(name); }
    MapObject* FirstCastle() const;  // none without one
    int GetCountsObject(std::string_view name) const;
    int GetCountsObjectById(int id) const { return objects.CountById(id); }
    MapObject* FindObjectBySpawnId(int spawnId, bool isOwn) const;  // else among all enemies; none
    MapObject* FindObjectBySpawnIdInPreSpawned(int spawnId) const;  // among what stood there before the battle; none
    template <class T>
    std::vector<T*> FindObjectsInPreSpawned() const {
        std::vector<T*> found;
        for (MapObject* item : PreSpawned())
            if (auto* fits = dynamic_cast<T*>(item))
                found.push_back(fits);
        return found;
    }
    template <class T>
    T* FindObjectInPreSpawned() const {  // the first; none
        const std::vector<T*> found = FindObjectsInPreSpawned<T>();
        return found.empty() ? nullptr : found.front();
    }
    const ObjectGrid& Grid() const { return objects.Grid(); }
    void Jumped() { objects.Grid().Jumped(); }
    void AddToSpawnObjects(MapObject& object) { objects.Add(object); }
    void RemoveFromSpawnObjects(MapObject& object) { objects.Remove(object); }
    void DestroyMapObject(MapObject& object);  // by each that ends: leaves the lists, and everybody is told
    void AddSquad(std::shared_ptr<Squad> squad);
    void RemoveSquad(const Squad& squad);
    const std::vector<std::shared_ptr<Squad>>& Squads() const { return squads; }
    int CountSquads() const { return static_cast<int>(squads.size()); }

    // What its objects are worth.
    std::shared_ptr<game::UpgradeWorker> UpgradeWorker() const { return upgradeWorker; }
    void UpdateUpgradeWorker(std::shared_ptr<game::UpgradeWorker> worker);
    const CastleAgesModel& CurrentAge() const { return Ages.CurrentAge(); }
    int CastleLevel() const { return Ages.CastleLevel(); }
    engine::Event<> onUpgradeCastle;  // an age that it has paid for is reached

    // Sends one of its units somewhere. False: it cannot get there, and stays as it is.
    static bool SetTargetForMovable(IMovable& movableUnit, MoveOrder order);
    static float GetDistanceToPointByPath(engine::Vec3 fromPoint, engine::Vec3 toPoint);  // infinite without a way
    bool InViewArea(engine::Vec2 checkPoint) const;  // it has been seen, or lies beside what was asked for before
    std::span<const engine::Vec2> KnownPoints() const { return checkViewTargets; }
    static constexpr float BesideKnown = 5;

    // Who fights it, and where it was hit last.
    void AddAttackedTarget(MapObject& unit) { attackedTargets.Add(unit); }
    void RemoveAttackedTarget(const MapObject* unit) { attackedTargets.Remove(unit); }
    const MapObjectList& AttackedTargets() const { return attackedTargets; }
    void SetLastTimeAttacked(const MapObject& target);
    engine::Vec3 LastAttackedPos, LastAttackedPosBuilding;
    double LastTimeAttackUnits = 0, LastTimeAttackBuilding = 0;  // game time

    // The side's gold in this battle. That of the player at this device is the one on the screen.
    foundation::BigInteger GetMoneyPlayer() const;
    void AddMoney(std::int64_t gold);
    void GiveBackMoney(std::int64_t gold);  // that it had paid: quests don't count it
    void DecrementMoney(std::int64_t price);
    virtual void WorkerCraft(std::int64_t craftGold);  // a worker has brought it home
    virtual void AddGoldPerKill();
    virtual void AutoCraft() {}        // time for the gold that some castles make by themselves
    std::int64_t PlayerCraftGold = 0;  // that its workers have brought home in this battle
    std::map<int, std::int64_t> Dug;   // in a duel: gold that they have dug, by the site's number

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
    PlaceForObj* FindPlaceByIdInRadius(float radius, engine::Vec2 position) const;  // one that it may build on; none
    std::vector<MapObject*> PreSpawned() const;
    static int NextSpawnId();
    static void SetPositionInSpace(const ModelSpawnMapObject& model, MapObject& object);  // does it fly?

    PlayerObjects objects;
    std::vector<std::shared_ptr<Squad>> squads;
    MapObjectList attackedTargets;
    std::shared_ptr<game::UpgradeWorker> upgradeWorker;
    engine::Subscription upgradeUpdates, autoCraft, cardsLocked, cardsFree;
    std::int64_t money = 0;                              // of those who are not at this device
    mutable std::vector<engine::Vec2> checkViewTargets;  // found in sight when somebody asked for them
};

}  // namespace game
