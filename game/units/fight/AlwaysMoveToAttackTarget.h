#pragma once

#include "engine/objects/Component.h"
#include "game/units/MapObject.h"

namespace game {

// Sends its fighter back to the same enemy whenever it has nothing else to do. Used for the waves of a map.
class AlwaysMoveToAttackTarget : public engine::Component {
public:
    void OnStart() override;

    engine::Ref<MapObject> Target;
    bool IsPause = false;

private:
    engine::Task<> MoveAgain();
};

// Sends its fighter back to the same point on the map. Such points are map objects, too.
class AlwaysMoveToPointTarget : public AlwaysMoveToAttackTarget {};

}  // namespace game
