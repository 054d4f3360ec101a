#pragma once

#include "engine/objects/Component.h"

namespace game {
class MapObject;

// Marks a unit that a map has placed, for the first frame of its life.
class NeutralUnit : public engine::Component {
public:
    void OnStart() override;

    static bool ConditionObj(const MapObject& mapObject);  // can it be such a unit?

private:
    engine::Task<> FindUnit();
};

}  // namespace game
