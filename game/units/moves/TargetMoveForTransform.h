#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace game {

// Makes its object follow MoveTo, at the offset that the two have at the start. Removes itself when the object is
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
