#pragma once

#include "engine/objects/Component.h"

namespace engine {

// The circle that an object sees, for the SightGrid of its layer.
class SightCircle : public Component {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    float radius = 5;  // is multiplied by the object's scale
};

}  // namespace engine
