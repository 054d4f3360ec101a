#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace game {

// Lets its object go wherever another one goes, as far beside it as it stood at first. Ends when the object is
// switched off.
class TargetMoveForTransform : public engine::Component {
public:
    void OnStart() override;
    void OnUpdate() override;
    void OnDisable() override;

    engine::Ref<engine::Object> MoveTo;

private:
    engine::Vec2 offsetPos;
};

}  // namespace game
