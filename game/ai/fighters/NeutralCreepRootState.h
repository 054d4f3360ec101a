#pragma once

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"
#include "game/ai/IRootStateAI.h"

namespace game {
class MapObject;

class NeutralCreepRootState : public IRootStateAI {
public:
    engine::Vec3 StartPosition;
    engine::Ref<MapObject> Target;

    static float ReturnDistance();  // how far from StartPosition the creep looks for enemies and follows them
};

}  // namespace game
