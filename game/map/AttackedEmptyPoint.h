#pragma once

#include "game/units/MapObject.h"

namespace game {

// An empty point that units can attack. It stays on the map even when it has no hit points left.
class AttackedEmptyPoint : public MapObject {
protected:
    void OnInitComplete() override { notDestroyWhenHpLeft = true; }
};

}  // namespace game
