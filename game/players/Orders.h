#pragma once

#include <functional>

#include "engine/base/Event.h"
#include "engine/base/Numbers.h"

namespace game {
class FightUnit;
class MapObject;
class ModelSpawnMapObject;
class PlaceForBuildWorker;
class PlayerController;

class Orders {
public:
    explicit Orders(PlayerController& player) : player(player) {}

    // The card that the player is about to place, or null.
    const ModelSpawnMapObject* CurrSpawnUnit = nullptr;

    // A tap on the ground: uses the chosen card there, or sends the selected units.
    void PointUpOnMap(engine::Vec2 position);
    // Called when the player taps another side's object. The selected squads attack it if they can.
    void CanAttack(MapObject& mapObject);
    bool CheckCanBuildPlaceForNone() const;  // true if the chosen card is a house that can stand on open ground

    // Buys the chosen unit and sends it to the position as soon as it appears. Returns false and tells the player if
    // nobody can stand there.
    bool SpawnUnitToPosition(engine::Vec2 position, bool isFlySlot, bool isForce);
    void SpawnUnitAtCastle();
    // Sends the selected units to the position. isForceAttackTargets: they fight enemies on the way.
    void MoveUnitToPoint(engine::Vec3 position, bool isForceAttackTargets);
    // Makes the selected fighters remember the order that they have just got (JointOrder). `tell` gives it to one more
    // fighter.
    void RememberJointOrder(std::function<void(FightUnit&)> tell);
    engine::Vec2 CentralPointUnit() const;

    engine::Event<engine::Vec3> onMove;
    engine::Event<MapObject&> onAttack;
    engine::Vec3 LastMoveUnitPos;
    double LastTimeMoveUnit = 0;  // game time

    bool lockBuilding = false;  // true: no house can be put on empty ground; the game doesn't use this lock now

    // Lessons set the three flags below.
    bool IsLockBuild = false;                    // the player can't order houses
    bool IsLockAttackBySelect = false;           // taps on enemies order no attack
    bool IsBlockUnitMoveWhenBuildOnHim = false;  // true: a tap on an object orders no house there

private:
    PlaceForBuildWorker* SiteBeside(engine::Vec2 position) const;

    PlayerController& player;
};

}  // namespace game
