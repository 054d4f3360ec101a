#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/map/Drawable.h"
#include "engine/picture/Mesh.h"
#include "engine/text/TextStyle.h"

namespace engine {
struct Sprite;
}

namespace game {

// The level of a unit, beside its hit-point bar. Its picture is made once, not in each frame: there may be hundreds.
class LevelBadge : public engine::Drawable {
public:
    void Describe(engine::Archive& archive) override;

    void SetLevel(int level);  // as players count: from 1 on

    engine::Box Bounds() const override;
    void Build(std::vector<engine::Mesh>& out) const override;
    void DrawOn(engine::Painter& painter, const engine::Placement& placement) const override;

private:
    engine::Asset<engine::Sprite> sprite;  // behind the number
    engine::TextStyle style;
    int level = 1;
    mutable std::vector<engine::Mesh> picture;  // empty: not seen yet
};

}  // namespace game
