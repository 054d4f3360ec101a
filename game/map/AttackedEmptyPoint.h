/*
 * A map object that sets notDestroyWhenHpLeft once its initialization completes.
 */
#pragma once

#include "game/units/MapObject.h"

namespace game {

class AttackedEmptyPoint : public MapObject {
protected:
    void OnInitComplete() override { notDestroyWhenHpLeft = true; }
};

}  // namespace game
