#pragma once

#include "game/data/units/ModelSpawnMapObject.h"

namespace game {

// What stands where it was built; and what a map's rules put there, such as gates of enemies.
class InfoBuilding : public ModelSpawnMapObject {
public:
    void Describe(engine::Archive& archive) override;
    TypeMapObject GetType() const override { return TypeMapObject::Building; }

    bool isNotEmptyPlace = false;  // only on places that the map has prepared for it

    // How far it stands from the objects of one kind, -1: from nobody in particular.
    int nearObjectIdConfig = -1;
    int nearDistance = 0;
    bool isMinNearDistance = false;  // at least so far; else at most
};

}  // namespace game
