#pragma once

#include "game/units/MapObject.h"

namespace game {

// A point to attack that no damage destroys.
class AttackedEmptyPoint : public MapObject {
protected:
    void OnInitComplete() override { notDestroyWhenHpLeft = true; }
};

}  // namespace game
