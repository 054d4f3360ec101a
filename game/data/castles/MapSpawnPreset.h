#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Numbers.h"
#include "game/data/units/ObjectNameSerialize.h"
#include "game/data/units/PropertyData.h"

namespace game {

class MapSpawnPreset {
public:
    class DefaultSpawnPreset {
    public:
        void Describe(engine::Archive& archive);

        ObjectNameSerialize spawnMapObjectName;
        engine::Vec3 position;
        bool flipX = false;
        engine::Vec3 movePosition;                  // for gates with the property MoveToPoint: where their units go
        std::uint32_t spawnId = 0;                  // the id by which records refer to this object; 0: any free id
        std::string addScript;                      // the class of an additional component
        std::vector<PropertyData> upgradableParam;  // these replace values of the object's record
    };

    void Describe(engine::Archive& archive);

    // Units that will appear later in the battle and must be loaded.
    std::vector<ObjectNameSerialize> AnotherLoadIdUnits;
    std::vector<DefaultSpawnPreset> listPreset;
};

}  // namespace game
