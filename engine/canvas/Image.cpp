/*
 * Turns a sprite, or a plain area if there is none, into one mesh. `Build` finds the area, picks a
 * sprite of fitting resolution and then draws a radial slice, a picture with fixed borders or a
 * simple quad. `SharpFor` leaves the larger sprite and its loading state in mutable fields; `Look`
 * polls them and reports a changed picture once that sprite is ready.
 */
#include "engine/canvas/Image.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/base/Archive.h"
#include "engine/canvas/UiRect.h"
#include "engine/picture/LargeSprites.h"
#include "engine/picture/Mesh.h"
#include "engine/picture/Sprite.h"

namespace engine {

namespace {

// Shortens area and texture part together, so the picture is cut off and not squeezed. A width of
// 200 with a share of 0.25 from the end starts 150 further right and is 50 wide; a full `uv` then
// starts at 0.75. The starts must move before the sizes shrink, as they use the full sizes.
void Cut(Box& area, Box& uv, bool vertical, float share, bool fromEnd) {
    const float rest = 1 - share;
    if (vertical) {
        area.min.y += fromEnd ? area.size.y * rest : 0;
        uv.min.y += fromEnd ? 0 : uv.size.y * rest;  // v points down
        area.size.y *= share;
        uv.size.y *= share;
    } else {
        area.min.x += fromEnd ? area.size.x * rest : 0;
        uv.min.x += fromEnd ? uv.size.x * rest : 0;
        area.size.x *= share;
        uv.size.x *= share;
    }
}

// Returns the area of a bar whose ends keep their shape. If it is too short for both, it also becomes thinner.
Box BarOn(Box area, const Sprite& sprite, bool vertical, float share, bool fromEnd) {
    // Only the area matters here; the cut texture part is dropped, since the borders are drawn
    // from the whole sprite.
    Box picture;
    Cut(area, picture, vertical, share, fromEnd);
    const int axis = vertical ? 1 : 0;
    const float ends = sprite.border[axis] + sprite.border[axis + 2];
    const float length = vertical ? area.size.y : area.size.x;
    if (length >= ends)
        return area;
    // A bar of length 10 with ends of 40 keeps a quarter of its thickness: 20 becomes 5, and its
    // start moves by 7.5 to keep it centred. The move must precede the scaling, which changes
    // `thick`.
    float& thick = vertical ? area.size.x : area.size.y;
    (vertical ? area.min.x : area.min.y) += thick * (1 - length / ends) / 2;
    thick *= length / ends;
    return area;
}

// The slice starts at the top and turns clockwise, unless `backwards` is set.
void AddSlice(Mesh& mesh, const Box& area, const Box& uv, float share, bool backwards) {
    // Builds a fan around corner 0, the centre, from the top along the edge of the rectangle.
    // `mesh` must be empty, because the indices count from 0.
    const Vec2 center = area.Center(), half = area.size * 0.5f;
    const auto add = [&](float x, float y) {  // `x` and `y` are from -1 to 1; 0 is the centre
        // Position and texture coordinates both use the mirrored x, so a backwards slice uncovers
        // the picture without flipping it.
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
        // Each passed station adds a corner of the rectangle. If the share ends exactly on one,
        // the loop stops, as the code below would add the same point again.
        if (share >= shares[i]) {
            add(stations[i].x, stations[i].y);
            if (share > shares[i])
                continue;
            break;
        }
        constexpr float round = 6.2831853f;
        const float x = std::sin(share * round), y = std::cos(share * round);
        // Stretches the point on the circle to the edge of the square. A share of 0.3 is 108
        // degrees: (0.95, -0.31) becomes (1, -0.32), on the right edge.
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
    if (kind == Kind::Sliced)  // it needs room only for its borders
        return {.preferred = sprite->border[axis] + sprite->border[axis + 2]};
    return {.preferred = axis == 0 ? sprite->size.x : sprite->size.y};
}

Box Image::AreaOfWholeSprite() const {
    Box area = Area();
    if (!preserveAspect || !sprite || sprite->size.x <= 0 || sprite->size.y <= 0)
        return area;
    // The smaller ratio fits both ways: a sprite of 100 x 50 in 200 x 200 is scaled by 2, not 4.
    // The pivot divides the 100 left over in height, so 0.5 puts 50 below.
    const float scale = std::min(area.size.x / sprite->size.x, area.size.y / sprite->size.y);
    const Vec2 size = sprite->size * scale;
    const Vec2 pivot = Rect()->pivot;
    return {area.min + (area.size - size) * pivot, size};
}

// Needs a sprite. The result refers to an object that `sprite` or `large` keeps alive, so it holds
// only until those change.
const Sprite& Image::SharpFor(const Box& area) const {
    if (kind == Kind::Sliced || sprite->HasBorder())  // borders keep their size, so most such pictures stay sharp
        return *sprite;
    // The larger ratio counts, so that the picture has enough pixels in the direction that is
    // stretched most.
    const float stretched = std::max(area.size.x / sprite->size.x, area.size.y / sprite->size.y);
    large = LargeSprites::Get().For(sprite, stretched * PixelsPerUnit());
    isLargeLoading = !large->IsReady();
    return isLargeLoading ? *sprite : *large;
}

void Image::Build(std::vector<Mesh>& out) const {
    Box area = AreaOfWholeSprite();
    if (area.size.x <= 0 || area.size.y <= 0)
        return;
    // Other kinds are shown whole. A fill amount is limited to 0 to 1, and NaN also ends up as 0
    // because it fails the comparison.
    const float share = kind != Kind::Filled ? 1 : fillAmount > 0 ? std::min(fillAmount, 1.0f) : 0;
    if (share <= 0)
        return;
    const Sprite* shown = sprite ? &SharpFor(area) : nullptr;
    Box uv = shown ? shown->Uv() : Box();
    Mesh& mesh = out.emplace_back();
    if (shown) {
        mesh.texture = shown->texture;
        mesh.part = shown->part;
    }
    // A full radial image skips the slice and is drawn like any other whole image.
    if (share < 1 && fill == Fill::Radial) {
        AddSlice(mesh, area, uv, share, fromEnd);
    } else if (shown && kind != Kind::Simple && shown->HasBorder()) {
        shown->AddTo(mesh, share < 1 ? BarOn(area, *shown, fill == Fill::Vertical, share, fromEnd) : area, Color());
    } else {
        // A share of 1 changes nothing here, so whole images can take this path too.
        Cut(area, uv, fill == Fill::Vertical, share, fromEnd);
        mesh.AddQuad(area, uv, Color());
    }
}

// A new sprite or kind can change what `Natural` returns, so it counts as a change of size; the
// other fields only affect the picture.
Graphic::Change Image::Look() {
    const std::tuple now(kind, fill, fromEnd, fillAmount, preserveAspect);
    if (sprite == seenSprite && now == seen)
        return isLargeLoading && large->IsReady() ? Change::Picture : Change::None;
    // Must be worked out before the remembered values are overwritten.
    const bool sizeToo = sprite != seenSprite || kind != std::get<0>(seen);
    seenSprite = sprite;
    seen = now;
    return sizeToo ? Change::Size : Change::Picture;
}

}  // namespace engine
