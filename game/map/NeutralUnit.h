#pragma once

#include "engine/objects/Component.h"

namespace game {
class MapObject;

// Does nothing, and removes itself after the first frame.
class NeutralUnit : public engine::Component {
public:
    void OnStart() override;

    static bool ConditionObj(const MapObject& mapObject);

private:
    engine::Task<> FindUnit();
};

}  // namespace game
