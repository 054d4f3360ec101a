#pragma once

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/map/Drawable.h"
#include "engine/picture/Mesh.h"

namespace engine {
struct Sprite;
}

namespace game {

// The lines that cut a hit-point bar into equal parts. One picture for all of them: a large battle has a thousand bars.
class HpDividers : public engine::Drawable {
public:
    void Describe(engine::Archive& archive) override;

    engine::Asset<engine::Sprite> sprite;
    int parts = 1;
    engine::Vec2 bar;  // its size; its middle is where this object stands

    engine::Box Bounds() const override;
    void Build(std::vector<engine::Mesh>& out) const override;
    void DrawOn(engine::Painter& painter, const engine::Placement& placement) const override;

private:
    const engine::Mesh& Lines() const;

    mutable engine::Mesh lines;  // kept, for the sake of its memory
};

}  // namespace game
