#pragma once

#include <vector>

#include "engine/map/Drawable.h"
#include "engine/picture/Mesh.h"

namespace game {

// Draws stripes over the water and hills of a map, where nobody can walk. Its object is a child of the one with the
// MapGround.
class BarredGround : public engine::Drawable {
public:
    void Describe(engine::Archive& archive) override;

    engine::Box Bounds() const override { return {{}, size}; }
    void Build(std::vector<engine::Mesh>& out) const override {
        out.insert(out.end(), Stripes().begin(), Stripes().end());
    }
    void DrawOn(engine::Painter& painter, const engine::Placement& placement) const override {
        DrawAll(Stripes(), painter, placement);
    }

private:
    const std::vector<engine::Mesh>& Stripes() const;

    engine::Vec2 size{100, 50};
    float every = 1, width = 0.35f;  // the distance between stripes and their width, along the map's lower edge
    mutable std::vector<engine::Mesh> stripes;
};

}  // namespace game
