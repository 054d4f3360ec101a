#include "engine/canvas/Image.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/base/Archive.h"
#include "engine/canvas/UiRect.h"
#include "engine/picture/Mesh.h"
#include "engine/picture/Sprite.h"

namespace engine {

namespace {

// Keeps of each quad what lies between two lines across the axis.
void Cut(Mesh& mesh, int axis, float from, float to) {
    const auto along = [axis](Vec2& v) -> float& { return axis == 0 ? v.x : v.y; };
    std::size_t kept = 0;
    for (std::size_t i = 0; i + 4 <= mesh.corners.size(); i += 4) {
        std::array<Vertex, 4> quad;
        std::copy_n(mesh.corners.begin() + i, 4, quad.begin());
        Vertex low = quad[0], high = quad[2];
        const float begin = std::min(along(low.position), along(high.position));
        const float end = std::max(along(low.position), along(high.position));
        if (end <= from || begin >= to)
            continue;
        if (along(low.position) > along(high.position))
            std::swap(low, high);
        const float uvBegin = along(low.uv), uvPerUnit = (along(high.uv) - uvBegin) / (end - begin);
        for (Vertex& corner : quad) {
            float& place = along(corner.position);
            place = std::clamp(place, from, to);
            along(corner.uv) = uvBegin + (place - begin) * uvPerUnit;
        }
        std::copy(quad.begin(), quad.end(), mesh.corners.begin() + kept);
        kept += 4;
    }
    mesh.corners.resize(kept);
}

// A slice that starts at the top and turns clockwise, or the other way.
void AddSlice(Mesh& mesh, const Box& area, const Box& uv, float share, bool backwards) {
    const Vec2 center = area.Center(), half = area.size * 0.5f;
    const auto add = [&](float x, float y) {  // -1 to 1 from the centre
        const Vec2 at{backwards ? -x : x, y};
        mesh.corners.push_back({center + half * at,
                                {uv.min.x + uv.size.x * (at.x + 1) / 2, uv.min.y + uv.size.y * (1 - at.y) / 2},
                                Color()});
    };
    add(0, 0);
    add(0, 1);
    constexpr std::array<Vec2, 5> stations{{{1, 1}, {1, -1}, {-1, -1}, {-1, 1}, {0, 1}}};
    constexpr std::array<float, 5> shares{0.125f, 0.375f, 0.625f, 0.875f, 1};
    for (std::size_t i = 0; i < stations.size(); ++i) {
        if (share >= shares[i]) {
            add(stations[i].x, stations[i].y);
            if (share > shares[i])
                continue;
            break;
        }
        constexpr float round = 6.2831853f;
        const float x = std::sin(share * round), y = std::cos(share * round);
        const float reach = 1 / std::max(std::abs(x), std::abs(y));
        add(x * reach, y * reach);
        break;
    }
    for (int i = 2; i < static_cast<int>(mesh.corners.size()); ++i)
        mesh.triangles.insert(mesh.triangles.end(), {0, i - 1, i});
}

}  // namespace

void Image::Describe(Archive& archive) {
    Graphic::Describe(archive);
    archive("sprite", sprite)("kind", kind)("fill", fill)("fromEnd", fromEnd)("fillAmount", fillAmount)(
        "preserveAspect", preserveAspect);
}

void Image::SetNativeSize() {
    if (UiRect* rect = sprite ? Rect() : nullptr) {
        rect->anchorMax = rect->anchorMin;
        rect->SetSize(sprite->size);
    }
}

Extent Image::Natural(int axis) const {
    if (!sprite)
        return {};
    if (kind == Kind::Sliced)  // may shrink to its borders
        return {.preferred = sprite->border[axis] + sprite->border[axis + 2]};
    return {.preferred = axis == 0 ? sprite->size.x : sprite->size.y};
}

Box Image::Drawn() const {
    Box area = Area();
    if (!preserveAspect || !sprite || sprite->size.x <= 0 || sprite->size.y <= 0)
        return area;
    const float scale = std::min(area.size.x / sprite->size.x, area.size.y / sprite->size.y);
    const Vec2 size = sprite->size * scale;
    const Vec2 pivot = Rect()->pivot;
    return {area.min + (area.size - size) * pivot, size};
}

void Image::Build(std::vector<Mesh>& out) const {
    const Box area = Drawn();
    if (area.size.x <= 0 || area.size.y <= 0)
        return;
    const float share = kind != Kind::Filled ? 1 : fillAmount > 0 ? std::min(fillAmount, 1.0f) : 0;
    if (share <= 0)
        return;
    Mesh& mesh = out.emplace_back();
    if (sprite)
        mesh.texture = sprite->texture;
    const Box uv = sprite ? sprite->Uv() : Box();
    if (share < 1 && fill == Fill::Radial) {
        AddSlice(mesh, area, uv, share, fromEnd);
        return;
    }
    if (sprite && kind != Kind::Simple)
        sprite->AddTo(mesh, area, Color());
    else
        mesh.AddQuad(area, uv, Color());
    if (share < 1) {
        const int axis = fill == Fill::Horizontal ? 0 : 1;
        const float begin = axis == 0 ? area.min.x : area.min.y;
        const float length = axis == 0 ? area.size.x : area.size.y;
        if (fromEnd)
            Cut(mesh, axis, begin + length * (1 - share), begin + length);
        else
            Cut(mesh, axis, begin, begin + length * share);
    }
}

Graphic::Change Image::Look() {
    const std::tuple now(kind, fill, fromEnd, fillAmount, preserveAspect);
    if (sprite == seenSprite && now == seen)
        return Change::None;
    const bool sizeToo = sprite != seenSprite || kind != std::get<0>(seen);
    seenSprite = sprite;
    seen = now;
    return sizeToo ? Change::Size : Change::Picture;
}

}  // namespace engine
