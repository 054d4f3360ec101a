#pragma once

#include <optional>

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/map/Drawable.h"
#include "engine/picture/Mesh.h"

namespace engine {

class SightGrid;
struct Sprite;

// A picture that stands in the world.
class SpriteView : public Drawable {
public:
    void Describe(Archive& archive) override;

    Asset<Sprite> sprite;
    std::optional<Vec2> size;  // drawn size in units, borders kept; none: the sprite's own
    float fill = 1;            // share shown, from the left
    Ref<SightGrid> seenBy;     // shows only where this grid has sight now

    Box Bounds() const override;
    void Build(std::vector<Mesh>& out) const override;
    void DrawOn(Painter& painter, const Placement& placement) const override;

private:
    const Mesh& Quads() const;  // kept for as long as the fields stay

    struct Fields {
        Asset<Sprite> sprite;
        std::optional<Vec2> size;
        float fill = -1;
        bool operator==(const Fields&) const = default;
    };
    mutable Fields built;
    mutable Mesh quads;
};

}  // namespace engine
