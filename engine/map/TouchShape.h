#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {

// The part of an object that fingers can touch.
class TouchShape : public Component {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    Vec2 offset, size{1, 1};  // its middle from the object; both in the object's own units
    bool round = false;       // fills an ellipse, not a rectangle

    bool Contains(Vec2 world) const;
};

}  // namespace engine
