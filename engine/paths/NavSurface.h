#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {

// A rectangle on which walkers can move. It reaches from its object's place to the right and up. Where several surfaces
// lie above each other, a walker uses the one that is nearest in depth. While a surface is active, don't move it or
// change its fields.
class NavSurface : public Component {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    // `kind`: the kind of walkers that use it. `area`: the name of the area outside all zones.
    std::string kind = "Walker", area = "Ground";
    Vec2 size{100, 100};
    float margin = 0.5f;  // the distance that walkers keep from edges, barred zones and holes
};

}  // namespace engine
