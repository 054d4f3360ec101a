#pragma once

#include <string>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {

// Makes a part of all surfaces of one kind belong to another area. If `area` is empty, nobody may walk there.
class NavZone : public Component {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    std::vector<Vec2> outline;  // convex, in its object's coordinates
    std::string kind = "Walker", area;
};

}  // namespace engine
