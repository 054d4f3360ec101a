#pragma once

#include <string>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {

// A part of the surfaces of one kind that is an area of its own. Without an area nobody walks there.
class NavZone : public Component {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    std::vector<Vec2> outline;  // convex, in its object's own units
    std::string kind = "Walker", area;
};

}  // namespace engine
