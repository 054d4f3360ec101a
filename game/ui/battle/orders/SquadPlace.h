#pragma once

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"
#include "engine/core/Task.h"

namespace game {
class MapObject;
class PlayerController;
class Selection;

// Lets new units join the selected ones: finds the place of the selected units, and gives their recent order to the new
// ones.
class SquadPlace {
public:
    // The place of the enemy whom most selected fighters attack. If they attack nobody, the place of a selected unit
    // near the middle of the view.
    engine::Vec3 Find(const Selection& selection);

    // Adds the new unit and its squad to the selected units, and gives them the same order if it is recent. `first` is
    // the squad's first unit, which may not have joined the battle yet.
    static engine::Task<> Join(engine::Ref<PlayerController> player, engine::Ref<MapObject> first);

private:
    engine::Vec3 lastNearToSquadPos;
    double lastNearPosTime = -1;  // game time of lastNearToSquadPos; -1: none yet
    engine::Ref<const MapObject> lastSelected;
};

}  // namespace game
