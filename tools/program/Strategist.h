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

// Plays a battle by simple rules: it earns gold, gathers squads, and attacks the goal. Derived classes carry out its
// decisions.
class Strategist {
public:
    virtual ~Strategist() = default;

    void Act();  // makes the next decision; call this about once a second

protected:
    // The functions that return a bool return false if the action isn't possible now.
    virtual std::vector<const game::ModelSpawnMapObject*> SquadsForSale() const = 0;
    virtual void Call(const game::ModelSpawnMapObject& squad) = 0;
    virtual bool CallWorker() = 0;
    virtual bool Build(game::CategorySpawnObject kind, engine::Vec2 place) = 0;  // a mine, a warehouse or a tower
    virtual void PressCastleUpgrade() = 0;  // only called if the player can pay for it
    virtual void SendAll(engine::Vec2 place) = 0;
    virtual void Storm() = 0;  // all squads go to the enemy's castle, and fight the enemies on their way

    static game::PlayerController& Me();
    void Attack(const game::MapObject& prey);
    game::MapObject* Prey() const;  // the next target on the way to victory; null if there is none
    void RaiseCastle();             // upgrades the castle if the player can pay for it
    bool BuildMine();
    game::PlaceForCave* NextMine() const;  // the free place for a mine nearest to home; null if there is none

    double lastOrder = 0;  // game time of the last order

private:
    void Spend();
    void CallSquad();
    bool Put(game::CategorySpawnObject kind, engine::Vec2 place);
    bool BuildWarehouse();
    bool BuildTower();
    engine::Vec2 NextSide(engine::Vec2 direction);

    void Lead();
    void Send(engine::Vec2 place);
    engine::Vec2 Post() const;
    game::MapObject* Intruder() const;
    bool HasWaves() const;
    bool HasEnoughSquads() const;
    static bool IsGuarded(const game::MapObject& prey);
    static bool Wants(const char* goal);
    engine::Vec2 Home() const;  // the place of the player's castle, or of his army if he has no castle
    engine::Vec2 Army() const;  // the place of the first squad, or of the castle if there are no squads

    int sidesTried = 0;
    bool isAttacking = false, wasRaided = false;
    double lastAttack = 0, lastHouse = -60;  // game time of the last attack, and of the last order to build a house
};

}  // namespace tools
