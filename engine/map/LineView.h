#pragma once

#include <vector>

#include "engine/base/Numbers.h"
#include "engine/map/Drawable.h"

namespace engine {

class LineView : public Drawable {
public:
    void Describe(Archive& archive) override;

    std::vector<Vec3> points;  // in world coordinates, wherever its object is
    float width = 0.1f;        // world units

    Box Bounds() const override;
    void Build(std::vector<Mesh>& out) const override;
};

}  // namespace engine
