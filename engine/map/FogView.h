#pragma once

#include "engine/base/Numbers.h"
#include "engine/map/Drawable.h"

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
    Mesh Cover(const Box& part) const;  // in local units
};

}  // namespace engine
