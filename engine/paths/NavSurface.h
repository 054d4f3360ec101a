#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {

// Ground to walk on, at its object's depth: from the object's place rightward and up.
// Read when it wakes; a surface does not move.
class NavSurface : public Component {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    std::string kind = "Walker", area = "Ground";  // who walks here; what it is where there is no zone
    Vec2 size{100, 100};
    float margin = 0.5f;  // kept from edges, barred zones and holes
};

}  // namespace engine
