#pragma once

#include <functional>

#include "engine/base/Event.h"
#include "engine/base/Numbers.h"

namespace game {
class FightUnit;
class MapObject;
class ModelSpawnMapObject;
class PlayerController;

// What a player tells those whom he has selected, and where he wants something to stand. Taps, buttons and computer
// opponents give the same orders.
class Orders {
public:
    explicit Orders(PlayerController& player) : player(player) {}

    const ModelSpawnMapObject* CurrSpawnUnit = nullptr;  // the card that he has chosen to place; none

    // Taps. On the map: sends the selected, or puts there what the card shows.
    void PointUpOnMap(engine::Vec2 position);
    void CanAttack(MapObject& mapObject);    // on somebody else's object: attacks an enemy's, or goes there
    bool CheckCanBuildPlaceForNone() const;  // the card is a house that can stand anywhere

    // Buys the chosen unit, which goes there at once. False: nobody can stand there, and the player is told.
    bool SpawnUnitToPosition(engine::Vec2 position, bool isFlySlot, bool isForce);
    void SpawnUnitAtCastle();
    void MoveUnitToPoint(engine::Vec3 position, bool isForceAttackTargets);  // they fight on their way, or do not
    // The selected fighters remember what they were just told, and each other.
    void FollowTogether(std::function<void(FightUnit&)> tell);
    engine::Vec2 CentralPointUnit() const;  // of the selected and their squads

    engine::Event<engine::Vec3> onMove;  // the selected go there
    engine::Event<MapObject&> onAttack;  // they attack it
    engine::Vec3 LastMoveUnitPos;        // where they were sent last
    double LastTimeMoveUnit = 0;         // game time

    bool lockBuilding = false;  // while the cards are locked no house is put on empty ground

    // Lessons switch these.
    bool IsLockBuild = false;
    bool IsLockAttackBySelect = false;           // taps on enemies do nothing
    bool IsBlockUnitMoveWhenBuildOnHim = false;  // a unit stays where a house is ordered

private:
    PlayerController& player;
};

}  // namespace game
