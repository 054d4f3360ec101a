#include "engine/picture/Mesh.h"

namespace engine {

void Mesh::AddQuad(const Box& area, const Box& uv, const Color& color) {
    const Vec2 low = area.min, high = area.Max();
    AddQuad({low, {low.x, high.y}, high, {high.x, low.y}}, uv, color);
}

void Mesh::AddQuad(const std::array<Vec2, 4>& quad, const Box& uv, const Color& color) {
    const Vec2 first = uv.min, last = uv.Max();
    corners.push_back({quad[0], {first.x, last.y}, color});
    corners.push_back({quad[1], first, color});
    corners.push_back({quad[2], {last.x, first.y}, color});
    corners.push_back({quad[3], last, color});
}

}  // namespace engine
