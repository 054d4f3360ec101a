#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"
#include "engine/probe/Finger.h"
#include "tests/stage/Stage.h"

namespace game {
class MapObject;
class PlaceForCave;
class PlayerController;
class SpawnPanel;
class SpawnerSlot;

// Plays a battle like somebody who knows the game: with one finger, and by what the screen shows. He digs first, keeps
// his squads together at home, and goes for the battle's goal when they are enough.
class Commander {
public:
    explicit Commander(engine::Stage& stage) : stage(stage), finger(*stage.app) {}

    void Act();                          // what he thinks of now; every second is often enough
    void Rush(const std::string& card);  // instead: that card first, then Fighters, all of them at once, and no mine
    void Play(engine::Seconds longest);  // to the battle's end

private:
    // Gold.
    void Spend();
    bool BuildMine();
    bool BuildWarehouse();
    bool BuildTower();
    engine::Vec2 NextSide(engine::Vec2 direction);
    void RaiseCastle();
    void CallSquad();
    bool Buy(const std::string& category, const std::string& card);  // false: it is not for sale now
    bool Put(const std::string& card, engine::Vec2 place);           // a house there
    void Open(const std::string& category);
    const SpawnerSlot* Card(const std::string& name) const;  // none: he has not got it
    PlaceForCave* NextMine() const;                          // the nearest that is free; none

    // Orders.
    void Lead();
    void SendAll(engine::Vec2 place);
    void Storm();
    void SelectAll();
    engine::Vec2 Post() const;
    MapObject* Prey() const;  // what stands between him and victory; none: he only has to stay alive
    MapObject* Intruder() const;
    bool HasWaves() const;
    bool IsEnough() const;  // of his squads, to go for it
    static bool IsGuarded(const MapObject& prey);

    void LookAt(engine::Vec2 place);  // by the small map
    void TapAt(engine::Vec2 place);   // on the map
    void Press(engine::Vec2 pixels);

    SpawnPanel& Panel() const;
    PlayerController& Me() const;
    engine::Vec2 Home() const;  // his castle; without one, where his army is
    engine::Vec2 Army() const;  // the first of them
    static bool Wants(const char* goal);

    engine::Stage& stage;
    engine::Finger finger;
    int tries = 0;  // to find room for a house
    bool isAttacking = false, wasRaided = false, hasFirst = false;
    double lastOrder = 0, lastAttack = 0, lastHouse = -60;  // game time
};

}  // namespace game
