#pragma once

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"

namespace engine {
class Object;
}

namespace game {
class MapObject;
class ModelMapObject;
class PlayerController;
class SpawnPanel;

// Suggests what the player should tap next to win a battle of the tutorial: first what the goal asks for, then an army,
// then the enemy.
class NextTap {
public:
    NextTap(PlayerController& player, SpawnPanel& panel) : player(player), panel(panel) {}

    struct Way {
        engine::Ref<engine::Object> object;
        engine::Vec2 ground;  // used if object is null: a place on the map; (0, 0) if there is nothing to do now
    };
    Way Find(double lastOrder) const;  // lastOrder: game time of the player's last order to his units

private:
    Way Build(int id) const;
    Way Card(int id) const;
    Way PlaceFor(const ModelMapObject& house) const;
    Way RaiseCastle() const;
    Way Fight(double lastOrder) const;
    bool NeedsMine() const;
    Way Recruit() const;
    Way Arm() const;
    bool IsAnyoneIdle() const;
    const MapObject* NearestEnemy() const;

    PlayerController& player;
    SpawnPanel& panel;
};

}  // namespace game
