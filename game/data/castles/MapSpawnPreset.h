#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Numbers.h"
#include "game/data/units/ObjectNameSerialize.h"
#include "game/data/units/PropertyData.h"

namespace game {

// What stands on the map for one side when the battle begins.
class MapSpawnPreset {
public:
    class DefaultSpawnPreset {
    public:
        void Describe(engine::Archive& archive);

        ObjectNameSerialize spawnMapObjectName;
        engine::Vec3 position;
        bool flipX = false;
        engine::Vec3 movePosition;                  // where those go who come out of it
        std::uint32_t spawnId = 0;                  // by which others name it; 0: it gets any
        std::string addScript;                      // the class of one more component
        std::vector<PropertyData> upgradableParam;  // its own values, in place of its record's
    };

    void Describe(engine::Archive& archive);

    std::vector<ObjectNameSerialize> AnotherLoadIdUnits;  // will be needed later in the battle
    std::vector<DefaultSpawnPreset> listPreset;
};

}  // namespace game
