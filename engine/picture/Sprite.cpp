#include "engine/picture/Sprite.h"

#include <algorithm>
#include <cmath>

#include "engine/picture/Mesh.h"
#include "engine/picture/Renderer.h"
#include "engine/picture/Texture.h"

namespace engine {

Box Sprite::Uv() const {
    if (!texture || texture->Width() <= 0 || texture->Height() <= 0)
        return {{0, 0}, {1, 1}};
    const Vec2 share{1.0f / static_cast<float>(texture->Width()), 1.0f / static_cast<float>(texture->Height())};
    return {part.min * share, part.size * share};
}

bool Sprite::HasBorder() const {
    return std::any_of(border.begin(), border.end(), [](float side) { return side > 0; });
}

bool Sprite::IsReady() const {
    Renderer* renderer = Renderer::Now();
    return !renderer || !texture || texture->On(*renderer);
}

void Sprite::AddTo(Mesh& mesh, const Box& area, const Color& color, float unit) const {
    const Box uv = Uv();
    const Vec2 wider = area.size - size * unit;
    const bool isItsOwnSize = std::abs(wider.x) < 0.01f * unit && std::abs(wider.y) < 0.01f * unit;
    if (!HasBorder() || isItsOwnSize || size.x <= 0 || size.y <= 0) {
        mesh.AddQuad(area, uv, color);
        return;
    }
    // The edges of the three columns and rows, in the area (x, y) and in the picture (u, v).
    const auto [left, bottom, right, top] = border;
    const float fit =
        std::min({unit, area.size.x / std::max(left + right, 0.001f), area.size.y / std::max(bottom + top, 0.001f)});
    const Vec2 low = area.min, high = area.Max();
    const float x[] = {low.x, low.x + left * fit, high.x - right * fit, high.x};
    const float y[] = {low.y, low.y + bottom * fit, high.y - top * fit, high.y};
    const float u[] = {0, left / size.x, 1 - right / size.x, 1};
    const float v[] = {1, 1 - bottom / size.y, top / size.y, 0};
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column) {
            const Box piece{{x[column], y[row]}, {x[column + 1] - x[column], y[row + 1] - y[row]}};
            if (piece.size.x <= 0 || piece.size.y <= 0)
                continue;
            const Box share{{u[column], v[row + 1]}, {u[column + 1] - u[column], v[row] - v[row + 1]}};
            mesh.AddQuad(piece, {uv.min + share.min * uv.size, share.size * uv.size}, color);
        }
}

}  // namespace engine
