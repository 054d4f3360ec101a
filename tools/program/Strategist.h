#pragma once

#include <vector>

#include "engine/base/Numbers.h"

namespace game {
class MapObject;
class ModelSpawnMapObject;
class PlaceForCave;
class PlayerController;
enum class CategorySpawnObject;
}  // namespace game

namespace tools {

// Knows how to play a battle: digs first, keeps the squads together at home, and goes for the battle's goal when they
// are enough. The hands belong to who derives from this class.
class Strategist {
public:
    virtual ~Strategist() = default;

    void Act();  // what he thinks of now; every second is often enough

protected:
    // The player's hands. False: it cannot be done now.
    virtual std::vector<const game::ModelSpawnMapObject*> SquadsForSale() const = 0;
    virtual void Call(const game::ModelSpawnMapObject& squad) = 0;
    virtual bool CallWorker() = 0;
    virtual bool Build(game::CategorySpawnObject kind, engine::Vec2 place) = 0;  // a mine, a warehouse or a tower
    virtual void PressCastleUpgrade() = 0;                                       // which he can pay
    virtual void SendAll(engine::Vec2 place) = 0;
    virtual void Storm() = 0;  // all strike whoever stands in their way to the enemy's castle

    static game::PlayerController& Me();
    void RaiseCastle();                    // if he can
    bool BuildMine();                      // the next one, if he can
    game::PlaceForCave* NextMine() const;  // the nearest that is free; none

    double lastOrder = 0;  // game time

private:
    // Gold.
    void Spend();
    void CallSquad();
    bool Put(game::CategorySpawnObject kind, engine::Vec2 place);
    bool BuildWarehouse();
    bool BuildTower();
    engine::Vec2 NextSide(engine::Vec2 direction);

    // Orders.
    void Lead();
    void Send(engine::Vec2 place);
    engine::Vec2 Post() const;
    game::MapObject* Prey() const;  // what stands between him and victory; none: he only has to stay alive
    game::MapObject* Intruder() const;
    bool HasWaves() const;
    bool IsEnough() const;  // of his squads, to go for it
    static bool IsGuarded(const game::MapObject& prey);
    static bool Wants(const char* goal);
    engine::Vec2 Home() const;  // his castle; without one, where his army is
    engine::Vec2 Army() const;  // the first of them

    int tries = 0;  // to find room for a house
    bool isAttacking = false, wasRaided = false;
    double lastAttack = 0, lastHouse = -60;  // game time
};

}  // namespace tools
