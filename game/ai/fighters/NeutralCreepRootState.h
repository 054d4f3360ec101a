#pragma once

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"
#include "game/ai/IRootStateAI.h"

namespace game {
class MapObject;

// The place that a creep guards, and its current enemy.
class NeutralCreepRootState : public IRootStateAI {
public:
    engine::Vec3 StartPosition;
    engine::Ref<MapObject> Target;

    static float ReturnDistance();  // how far around its place it guards
};

}  // namespace game
