#pragma once

#include <optional>

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/map/Drawable.h"
#include "engine/picture/Mesh.h"

namespace engine {

class SightGrid;
struct Sprite;

class SpriteView : public Drawable {
public:
    void Describe(Archive& archive) override;

    Asset<Sprite> sprite;
    std::optional<Vec2> size;  // the size in units, without stretching the borders; if empty, the sprite's own
    float fill = 1;            // the share of the picture that is shown, from the left
    Ref<SightGrid> seenBy;     // if set, only the parts in this grid's present sight are shown

    Box Bounds() const override;
    void Build(std::vector<Mesh>& out) const override;
    void DrawOn(Painter& painter, const Placement& placement) const override;

private:
    const Mesh& Quads() const;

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
