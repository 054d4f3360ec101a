#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {

// Ground on which walkers can move, at its object's depth. It reaches from the object's place to the right and up.
// While it is active, don't move it or change its fields.
class NavSurface : public Component {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    // `kind`: which walkers use it; `area`: the area of the ground outside all zones.
    std::string kind = "Walker", area = "Ground";
    Vec2 size{100, 100};
    float margin = 0.5f;  // the distance that walkers keep from edges, barred zones and holes
};

}  // namespace engine
