#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/map/Drawable.h"
#include "engine/picture/Mesh.h"
#include "engine/text/TextStyle.h"

namespace game {

// The number of a unit's level, beside its hit-point bar. Its picture is made once, not in each frame: there may be
// hundreds. What is behind it is a drawable of its own, so that all numbers are drawn in one go.
class LevelBadge : public engine::Drawable {
public:
    void Describe(engine::Archive& archive) override;

    void SetLevel(int level);  // as players count: from 1 on

    engine::Box Bounds() const override { return {size * -0.5f, size}; }
    void Build(std::vector<engine::Mesh>& out) const override;
    void DrawOn(engine::Painter& painter, const engine::Placement& placement) const override;

private:
    engine::Vec2 size;  // around its middle
    engine::TextStyle style;
    int level = 1;
    mutable std::vector<engine::Mesh> picture;  // empty: not seen yet
};

}  // namespace game
