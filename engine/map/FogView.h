#pragma once

#include <optional>

#include "engine/base/Numbers.h"
#include "engine/map/Drawable.h"
#include "engine/map/WorldFrame.h"
#include "engine/picture/Mesh.h"

namespace engine {

class SightGrid;

// Covers what one side does not see.
class FogView : public Drawable {
public:
    void Describe(Archive& archive) override;

    Ref<SightGrid> grid;
    Color seen{0, 0, 0, 0.4f};  // where nobody is now; `color`: where nobody ever was

    Box Bounds() const override;
    void Build(std::vector<Mesh>& out) const override;
    Color Tint() const override { return {}; }
    void DrawOn(Painter& painter, const Placement& placement) const override;

private:
    // All that the cover depends on: the sight changes ten times a second, not in every frame.
    struct View {
        const SightGrid* grid;
        unsigned version;
        Box area;
        WorldFrame own;
        Color unknown, seen;
        Vec2 step;                     // from corner to corner
        int left, right, bottom, top;  // corners, from the grid's own
        bool operator==(const View&) const = default;
    };
    View ViewOf(const Box& part) const;
    const Mesh& Cover(const Box& part) const;  // in local units

    mutable std::optional<View> covered;
    mutable Mesh cover;
};

}  // namespace engine
