#pragma once

#include "game/data/units/ModelSpawnMapObject.h"

namespace game {

// A building, or another fixed object that a map needs, such as a gate from which enemies come.
class InfoBuilding : public ModelSpawnMapObject {
public:
    void Describe(engine::Archive& archive) override;
    TypeMapObject GetType() const override { return TypeMapObject::Building; }

    bool isNotEmptyPlace = false;  // can only be built on places that the map provides for it

    int nearObjectIdConfig = -1;  // id of the objects to which nearDistance is measured; -1: nearDistance isn't used
    int nearDistance = 0;
    bool isMinNearDistance = false;  // true: nearDistance is the smallest allowed distance. False: the largest.
};

}  // namespace game
