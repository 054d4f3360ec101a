/*
 * Turns a list of world points into a strip with soft edges. Each point gives a row of four
 * corners across the line, and triangles join neighbouring rows. Bounds and Build both convert to
 * the owner's local units, so the line stays where it is when its object moves.
 */
#include "engine/map/LineView.h"

#include <algorithm>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/base/BoxAround.h"
#include "engine/objects/Object.h"
#include "engine/picture/Mesh.h"

namespace engine {

void LineView::Describe(Archive& archive) {
    Drawable::Describe(archive);
    archive("points", points)("width", width);
}

Box LineView::Bounds() const {
    if (points.size() < 2)
        return {};
    const Object& object = *Owner();
    BoxAround bounds;
    for (const Vec3& point : points)
        bounds.Add(object.ToLocal(point));
    const Box line = bounds.Whole();
    // Bends push corners outwards. At width 0.1 on an unscaled object, the outer edge is at 0.056,
    // and at most 0.14 in a bend, within the 0.2 added here.
    const Vec2 reach = Vec2{width, width} * 2;
    return {line.min - reach, line.size + reach * 2};
}

void LineView::Build(std::vector<Mesh>& out) const {
    std::vector<Vec2> way;  // without repeated points, because those have no direction
    for (const Vec3& point : points)
        if (way.empty() || Distance(way.back(), point) > 1e-4f)
            way.push_back(point);
    if (way.size() < 2)
        return;
    constexpr float soft = 0.012f;  // world units; about a pixel on the screen
    // The opacity falls to half exactly at width / 2, so the soft edges don't make the line look
    // wider.
    const float half = std::max(width / 2 - soft / 2, 0.0f);
    const float across[] = {-half - soft, -half, half, half + soft};
    const Object& object = *Owner();
    Mesh mesh;
    for (std::size_t i = 0; i < way.size(); ++i) {
        const Vec2 before = Direction(way[i] - way[i > 0 ? i - 1 : 0]);
        const Vec2 after = Direction(way[std::min(i + 1, way.size() - 1)] - way[i]);
        // If the line turns straight back, the two directions cancel out, and the outgoing one is
        // used.
        const Vec2 along = Direction(before + after) == Vec2() ? after : Direction(before + after);
        const Vec2 side{-along.y, along.x};
        // The line keeps its width in bends, but very sharp bends are cut off.
        const Vec2 leg = i > 0 ? before : after;
        const float bend = std::max(along.x * leg.x + along.y * leg.y, 0.4f);
        for (int k = 0; k < 4; ++k)
            mesh.corners.push_back(
                {object.ToLocal(way[i] + side * (across[k] / bend)), {}, {1, 1, 1, k == 0 || k == 3 ? 0.0f : 1.0f}});
    }
    // Each pair of rows gives three bands of two triangles; three points make 12 triangles.
    for (int i = 0; i + 8 <= static_cast<int>(mesh.corners.size()); i += 4)
        for (int k = 0; k < 3; ++k)
            for (const int corner : {0, 4, 5, 0, 5, 1})
                mesh.triangles.push_back(i + k + corner);
    out.push_back(std::move(mesh));
}

}  // namespace engine
