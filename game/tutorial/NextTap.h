#pragma once

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"

namespace engine {
class Object;
}

namespace game {
class ModelMapObject;
class PlayerController;
class SpawnPanel;

// What the player's finger could do next to reach the battle's goal, as somebody who knows the game sees it: first what
// the goal asks for, then an army, then the enemy.
class NextTap {
public:
    NextTap(PlayerController& player, SpawnPanel& panel) : player(player), panel(panel) {}

    struct Way {
        engine::Ref<engine::Object> object;  // a button, or somebody on the map
        engine::Vec2 ground;                 // without one: a place of the map; (0, 0): there is nothing to do now
    };
    Way Find(double lastOrder) const;  // when the player last sent his army, in game time

private:
    Way Build(int id) const;  // one
    Way Card(int id) const;
    Way PlaceFor(const ModelMapObject& house) const;
    Way RaiseCastle() const;
    Way Fight(double lastOrder) const;
    bool NeedsMine() const;
    Way Recruit() const;
    Way Arm() const;
    bool IsAnyoneIdle() const;
    engine::Object* NearestEnemy() const;

    PlayerController& player;
    SpawnPanel& panel;
};

}  // namespace game
