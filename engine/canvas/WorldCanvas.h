#pragma once

#include "engine/map/Drawable.h"

namespace engine {

// Stands for a World canvas among the pictures of the map. The canvas adds it to its object.
class WorldCanvas : public Drawable {
public:
    Box Bounds() const override;
    void Build(std::vector<Mesh>& out) const override {}  // it draws itself
    void DrawOn(Painter& painter, const Placement& placement) const override;
};

}  // namespace engine
