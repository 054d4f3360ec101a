#pragma once

#include "engine/objects/Component.h"
#include "game/units/MapObject.h"

namespace game {

// Sends its fighter back to one enemy whenever it has nothing else to do. For the waves of a map.
class AlwaysMoveToAttackTarget : public engine::Component {
public:
    void OnStart() override;

    engine::Ref<MapObject> Target;
    bool IsPause = false;

private:
    engine::Task<> MoveAgain();
};

// The same towards a point of the map.
class AlwaysMoveToPointTarget : public AlwaysMoveToAttackTarget {};

}  // namespace game
