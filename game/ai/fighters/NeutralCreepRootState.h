#pragma once

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"
#include "game/ai/IRootStateAI.h"

namespace game {
class MapObject;

// The place that a creep guards, and its present enemy.
class NeutralCreepRootState : public IRootStateAI {
public:
    engine::Vec3 StartPosition;
    engine::Ref<MapObject> Target;

    static float ReturnDistance();  // how far it guards around its place
};

}  // namespace game
