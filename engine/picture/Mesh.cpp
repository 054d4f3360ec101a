#include "engine/picture/Mesh.h"

#include <iterator>

namespace engine {

void Mesh::AddQuad(const Box& area, const Box& uv, const Color& color) {
    const Vec2 low = area.min, high = area.Max();
    AddQuad({low, {low.x, high.y}, high, {high.x, low.y}}, uv, color);
}

void Mesh::AddQuad(const std::array<Vec2, 4>& quad, const Box& uv, const Color& color) {
    const Vec2 first = uv.min, last = uv.Max();
    const Vertex around[] = {{quad[0], {first.x, last.y}, color},
                             {quad[1], first, color},
                             {quad[2], {last.x, first.y}, color},
                             {quad[3], last, color}};
    corners.insert(corners.end(), std::begin(around), std::end(around));
}

}  // namespace engine
