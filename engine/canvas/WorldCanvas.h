#pragma once

#include "engine/map/Drawable.h"

namespace engine {

// Lets the map draw a World canvas in the right order among its pictures. The canvas adds this component to its object.
class WorldCanvas : public Drawable {
public:
    Box Bounds() const override;
    void Build(std::vector<Mesh>& out) const override {}
    void DrawOn(Painter& painter, const Placement& placement) const override;
};

}  // namespace engine
