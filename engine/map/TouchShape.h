#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {

class TouchShape : public Component {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    Vec2 offset, size{1, 1};  // the middle, relative to the object, and the size; both in the object's units
    bool round = false;

    bool Contains(Vec2 world) const;
};

}  // namespace engine
