#pragma once

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"
#include "engine/core/Task.h"

namespace game {
class MapObject;
class PlayerController;
class Selection;

// Where new units find those who are selected.
class SquadPlace {
public:
    engine::Vec3 Find(const Selection& selection);

    // The new ones are selected beside the others, and follow the last order of these.
    static engine::Task<> Join(engine::Ref<PlayerController> player, engine::Ref<MapObject> first);

private:
    engine::Vec3 lastNearToSquadPos;
    double lastNearPosTime = -1;                // game time
    engine::Ref<const MapObject> lastSelected;  // the first of those who were there
};

}  // namespace game
