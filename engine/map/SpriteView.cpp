#include "engine/map/SpriteView.h"

#include <algorithm>
#include <cmath>

#include "engine/map/SightGrid.h"
#include "engine/map/SoftSight.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Material.h"
#include "engine/picture/Painter.h"
#include "engine/picture/Sprite.h"

namespace engine {

namespace {

void CutRight(Mesh& quads, float x) {
    std::size_t kept = 0;
    for (std::size_t i = 0; i + 4 <= quads.corners.size(); i += 4) {
        Vertex* quad = &quads.corners[i];
        if (quad[0].position.x >= x)
            continue;
        if (quad[2].position.x > x) {
            const float share = (x - quad[0].position.x) / (quad[2].position.x - quad[0].position.x);
            const float u = Mix(quad[0].uv.x, quad[2].uv.x, share);
            for (const int right : {2, 3}) {
                quad[right].position.x = x;
                quad[right].uv.x = u;
            }
        }
        std::copy_n(quad, 4, &quads.corners[kept]);
        kept += 4;
    }
    quads.corners.resize(kept);
}

}  // namespace

void SpriteView::Describe(Archive& archive) {
    Drawable::Describe(archive);
    archive("sprite", sprite)("size", size)("fill", fill)("seenBy", seenBy);
}

Box SpriteView::Bounds() const {
    if (!sprite)
        return {};
    const Vec2 drawn = size.value_or(sprite->size / sprite->pixelsPerUnit);
    return {-(drawn * sprite->pivot), drawn};
}

const Mesh& SpriteView::Quads() const {
    if (sprite == built.sprite && size == built.size && fill == built.fill)
        return quads;
    built = {sprite, size, fill};
    quads.corners.clear();
    quads.texture = sprite ? sprite->texture : nullptr;
    if (sprite) {
        const Box area = Bounds();
        sprite->AddTo(quads, area, {}, 1 / sprite->pixelsPerUnit);
        if (fill < 1)
            CutRight(quads, area.min.x + area.size.x * std::max(fill, 0.0f));
    }
    return quads;
}

void SpriteView::Build(std::vector<Mesh>& out) const {
    const Mesh& whole = Quads();
    if (!seenBy) {
        out.push_back(whole);
        return;
    }
    // Divides the picture into quads of about half a grid cell's width and height, so that it fades between cells.
    const SightGrid& grid = *seenBy;
    const Object& object = *Owner();
    const Box area = Bounds();
    const Vec2 cell{grid.size.x / static_cast<float>(grid.columns) / 2,
                    grid.size.y / static_cast<float>(grid.rows) / 2};
    const int columns = std::clamp(static_cast<int>(std::ceil(area.size.x / cell.x)), 1, 64);
    const int rows = std::clamp(static_cast<int>(std::ceil(area.size.y / cell.y)), 1, 64);
    Mesh pieces{whole.texture, {}, {}};
    const Box uv = sprite ? sprite->Uv() : Box();
    const auto seen = [&](int column, int row) {
        const Vec2 share{static_cast<float>(column) / static_cast<float>(columns),
                         static_cast<float>(row) / static_cast<float>(rows)};
        Vertex corner;
        corner.position = area.min + area.size * share;
        corner.uv = uv.min + uv.size * Vec2{share.x, 1 - share.y};
        corner.color.a = SoftSight::Around(grid, object.ToWorld(corner.position)).inSight;
        return corner;
    };
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column) {
            const Vertex quad[] = {seen(column, row), seen(column, row + 1), seen(column + 1, row + 1),
                                   seen(column + 1, row)};
            if (std::any_of(quad, quad + 4, [](const Vertex& corner) { return corner.color.a > 0; }))
                pieces.corners.insert(pieces.corners.end(), quad, quad + 4);
        }
    out.push_back(std::move(pieces));
}

void SpriteView::DrawOn(Painter& painter, const Placement& placement) const {
    if (seenBy) {
        Drawable::DrawOn(painter, placement);
        return;
    }
    Placement tinted = placement;
    tinted.tint = placement.tint * color;
    painter.Draw(Quads(), material.get(), tinted);
}

}  // namespace engine
