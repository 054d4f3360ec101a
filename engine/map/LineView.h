#pragma once

#include <vector>

#include "engine/base/Numbers.h"
#include "engine/map/Drawable.h"

namespace engine {

// A line through places of the world, such as a beam.
class LineView : public Drawable {
public:
    void Describe(Archive& archive) override;

    std::vector<Vec3> points;  // in the world, wherever its object stands
    float width = 0.1f;        // world units

    Box Bounds() const override;
    void Build(std::vector<Mesh>& out) const override;
};

}  // namespace engine
