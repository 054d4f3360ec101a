#pragma once

#include "game/units/MapObject.h"

namespace game {

// A place that a map has prepared for one building.
class PlaceForObj : public MapObject {
public:
    void BindObject(MapObject& object);  // stands on it until it ends
    bool IsBuildOnPlace() const { return static_cast<bool>(boundObject); }

private:
    engine::Ref<MapObject> boundObject;
};

}  // namespace game
