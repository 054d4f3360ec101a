#pragma once

#include <optional>

#include "engine/base/Numbers.h"
#include "engine/map/Drawable.h"
#include "engine/map/WorldFrame.h"
#include "engine/picture/Mesh.h"

namespace engine {

class SightGrid;

class FogView : public Drawable {
public:
    void Describe(Archive& archive) override;

    Ref<SightGrid> grid;
    // Colour of places that were seen before but aren't now; `color` is for places that were never seen.
    Color seen{0, 0, 0, 0.4f};

    Box Bounds() const override;
    void Build(std::vector<Mesh>& out) const override;
    Color Tint() const override { return {}; }
    void DrawOn(Painter& painter, const Placement& placement) const override;

private:
    // Everything that the cover's shape depends on. The cover is built anew only when one of these values has changed.
    struct View {
        const SightGrid* grid;
        unsigned version;
        Box area;
        WorldFrame own;
        Color unknown, seen;
        Vec2 step;
        int left, right, bottom, top;
        bool operator==(const View&) const = default;
    };
    View ViewOf(const Box& part) const;
    const Mesh& Cover(const Box& part) const;

    mutable std::optional<View> covered;
    mutable Mesh cover;
};

}  // namespace engine
