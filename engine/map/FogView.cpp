/*
 * Lays a coloured sheet over a sight grid, with colour and opacity at each corner mixed from how
 * unknown or seen that place is. DrawOn covers only what the painter sees, Build the whole grid.
 * Both use Cover, which keeps a single mesh and rebuilds it when the View from ViewOf differs, so
 * anything new that affects the mesh must become part of View.
 */
#include "engine/map/FogView.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/map/SightGrid.h"
#include "engine/map/SoftSight.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Material.h"
#include "engine/picture/Painter.h"

namespace engine {

void FogView::Describe(Archive& archive) {
    Drawable::Describe(archive);
    archive("grid", grid)("seen", seen);
}

Box FogView::Bounds() const {
    if (!grid)
        return {};
    const Vec2 low = Owner()->ToLocal(grid->Owner()->Position());
    const Vec2 high = Owner()->ToLocal(grid->Owner()->Position() + Vec3(grid->size));
    return Around({low, {}}, {high, {}});
}

void FogView::Build(std::vector<Mesh>& out) const { out.push_back(Cover(Bounds())); }

void FogView::DrawOn(Painter& painter, const Placement& placement) const {
    painter.Draw(Cover(painter.Sees(placement)), material.get(), placement);
}

FogView::View FogView::ViewOf(const Box& part) const {
    const Object& object = *Owner();
    const Vec2 start = grid->Owner()->Position();
    const Vec2 low = object.ToWorld(part.min), high = object.ToWorld(part.Max());
    const Box wanted = Around({low, {}}, {high, {}});
    const Vec2 cell{grid->size.x / static_cast<float>(grid->columns), grid->size.y / static_cast<float>(grid->rows)};
    // Samples twice per cell for smoother edges, but once per cell if more than 60 columns are in
    // view, which limits the number of corners.
    const float finer = wanted.size.x > 60 * cell.x ? 1 : 2;
    const Vec2 step = cell / finer;
    // Rounds outwards to whole steps, so that the part is fully covered and small camera movements
    // often give the same View. With steps of 0.5, 3.2 to 7.9 becomes 6 to 16. Clamping before the
    // conversion keeps huge values within the range of int.
    const auto range = [&](float from, float to, float width, int count) {
        const float last = static_cast<float>(count) * finer;
        return std::pair(static_cast<int>(std::clamp(std::floor(from / width), 0.0f, last)),
                         static_cast<int>(std::clamp(std::ceil(to / width), 0.0f, last)));
    };
    const auto [left, right] = range(wanted.min.x - start.x, wanted.Max().x - start.x, step.x, grid->columns);
    const auto [bottom, top] = range(wanted.min.y - start.y, wanted.Max().y - start.y, step.y, grid->rows);
    return {
        grid.Get(), grid->Version(), {start, grid->size}, WorldFrame(object), color, seen, step, left, right, bottom,
        top};
}

const Mesh& FogView::Cover(const Box& part) const {
    static const Mesh nothing;
    if (!grid || grid->columns <= 0 || grid->rows <= 0)
        return nothing;
    const View view = ViewOf(part);
    if (covered == view)
        return cover;
    covered = view;
    cover.corners.clear();

    const Object& object = *Owner();
    const auto corner = [&](int column, int row) {
        const Vec2 world = view.area.min + view.step * Vec2{static_cast<float>(column), static_cast<float>(row)};
        const SoftSight sight = SoftSight::Around(*grid, world);
        // With alphas 1 and 0.4 and both shares 0.5, the parts are 0.5 and 0.2: the opacity is
        // 0.7, and the colour lies 2/7 of the way to `seen`. If both are 0, the test avoids a
        // division by zero.
        const float unknown = color.a * sight.unknown, known = seen.a * sight.seen;
        Color mixed = unknown + known > 0 ? Mix(color, seen, known / (unknown + known)) : seen;
        mixed.a = unknown + known;
        return Vertex{object.ToLocal(world), {}, mixed};
    };
    std::vector<Vertex> below, above;
    for (int row = view.bottom; row <= view.top; ++row) {
        above.clear();
        for (int column = view.left; column <= view.right; ++column)
            above.push_back(corner(column, row));
        for (std::size_t i = 0; !below.empty() && i + 1 < above.size(); ++i) {
            const Vertex quad[] = {below[i], above[i], above[i + 1], below[i + 1]};
            if (std::all_of(quad, quad + 4, [](const Vertex& vertex) { return vertex.color.a <= 0; }))
                continue;
            const bool even = std::all_of(quad, quad + 4, [&](const Vertex& v) { return v.color == quad[0].color; });
            std::vector<Vertex>& corners = cover.corners;
            const std::size_t size = corners.size();
            // If the previous quad ends where this one begins and both have the same single
            // colour, its two right corners move on instead of a new quad being added. A long even
            // stretch of a row thus costs four corners.
            if (even && size >= 4 && corners[size - 1].position == quad[0].position &&
                std::all_of(&corners[size - 4], &corners[size - 1] + 1,
                            [&](const Vertex& v) { return v.color == quad[0].color; })) {
                corners[size - 2] = quad[2];
                corners[size - 1] = quad[3];
                continue;
            }
            corners.insert(corners.end(), quad, quad + 4);
        }
        // The upper corners become the lower ones of the next row, so the sight at each corner is
        // computed once per rebuild.
        std::swap(below, above);
    }
    return cover;
}

}  // namespace engine
