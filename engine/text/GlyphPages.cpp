/*
 * Turns a laid-out text into meshes of textured quads. Draw goes over the letters once for each
 * layer; Add chooses the size and the fraction of a pixel for a letter, and Find draws that
 * variant once and packs it onto a page. Emoji skip the pages and use the texture of their own
 * sprite. The pages and the table of glyphs belong together and are emptied together.
 */
#include "engine/text/GlyphPages.h"

#define STB_RECT_PACK_IMPLEMENTATION
#define STBRP_STATIC
#include <algorithm>
#include <array>
#include <cmath>
#include <optional>
#include <stb/stb_rect_pack.h>

#include "engine/base/Singles.h"
#include "engine/picture/Sprite.h"
#include "engine/picture/Texture.h"
#include "engine/text/Emoji.h"
#include "engine/text/FontFace.h"

namespace engine {

namespace {

constexpr int pageSize = 1024;
constexpr std::size_t mostPages = 4;
constexpr float largest = 256;  // pixels; larger letters are drawn in this size and stretched
// Keys hold lengths as whole eighths of a pixel, so that nearly equal sizes share a drawing: 20
// and 20.03 pixels both become 160.
constexpr float eighth = 0.125f;

// Small letters are placed at fractions of a pixel, or some gaps would look wider than others. For large letters nobody
// sees the difference, and each fraction needs its own drawing.
int PlacesInPixel(float pixels) { return pixels <= 24 ? 4 : pixels <= 48 ? 2 : 1; }

int Eighths(float length) { return static_cast<int>(std::lround(length / eighth)); }

}  // namespace

// One shared texture with the packer that hands out places on it. The packer points into `nodes`,
// so a page must stay where it was made.
class GlyphPages::Page {
public:
    Page() : texture(Texture::Shapes(pageSize, pageSize)) {
        // With as many nodes as the page is wide, the packer can't run out of them.
        stbrp_init_target(&packer, pageSize, pageSize, nodes.data(), static_cast<int>(nodes.size()));
        // On an empty page the first place is the corner at 0, 0. Taking it here keeps letters out
        // of that square.
        FindPlace(Texture::whiteCorner, Texture::whiteCorner);
    }

    std::optional<Vec2> FindPlace(int width, int height) {
        stbrp_rect place{0, width + 1, height + 1, 0, 0, 0};  // 1 more, for a transparent line between neighbours
        if (!stbrp_pack_rects(&packer, &place, 1))
            return {};
        return Vec2{static_cast<float>(place.x), static_cast<float>(place.y)};
    }

    const std::shared_ptr<Texture> texture;

private:
    stbrp_context packer{};
    std::array<stbrp_node, pageSize> nodes;
};

GlyphPages::GlyphPages() = default;
GlyphPages::~GlyphPages() = default;

GlyphPages& GlyphPages::Get() { return Singles::Now().Of<GlyphPages>(); }

std::size_t GlyphPages::Hash::operator()(const Key& key) const {
    std::size_t hash = reinterpret_cast<std::uintptr_t>(key.face) >> 4;
    for (const std::size_t part : {std::size_t{key.letter}, static_cast<std::size_t>(key.pixels),
                                   static_cast<std::size_t>(key.outline), static_cast<std::size_t>(key.right)})
        hash = (hash ^ part) * 0x9E3779B97F4A7C15;
    // Multiplication carries differences only to higher bits, so the upper half is folded back
    // into the lower one, which picks the bucket.
    return hash ^ hash >> 32;
}

// The result is valid only until the next call, which may empty the table.
const GlyphPages::Glyph& GlyphPages::Find(const Key& key) {
    if (const auto found = glyphs.find(key); found != glyphs.end())
        return found->second;
    const FontFace::Drawn drawn =
        key.face->Draw(key.letter, static_cast<float>(key.pixels) * eighth, static_cast<float>(key.outline) * eighth,
                       static_cast<float>(key.right) * eighth);
    const int width = drawn.picture.width, height = drawn.picture.height;
    // Blanks, and pictures of 512 pixels or more on a side, get an entry without a page. It is
    // remembered like the others, so they aren't drawn again on each call.
    if (drawn.picture.IsEmpty() || width >= pageSize / 2 || height >= pageSize / 2)
        return glyphs[key];
    // Only the newest page is tried; gaps left on earlier ones stay unused.
    std::optional<Vec2> place = pages.empty() ? std::nullopt : pages.back()->FindPlace(width, height);
    if (!place) {
        if (pages.size() == mostPages) {  // texts on the screen keep their old pages until they are laid out again
            // The glyphs hold shared pointers to the textures, so the old pages' memory is let go
            // only if the table is cleared as well.
            pages.clear();
            glyphs.clear();
        }
        pages.push_back(std::make_unique<Page>());
        place = pages.back()->FindPlace(width, height);
    }
    pages.back()->texture->Write(static_cast<int>(place->x), static_cast<int>(place->y), drawn.picture);
    const Vec2 size{static_cast<float>(width), static_cast<float>(height)};
    // `top` counts up from the base line to the upper edge, while the box wants its lower edge: a
    // top of 14 and a height of 18 give -4, which is 4 pixels below the line.
    return glyphs[key] = {pages.back()->texture,
                          {*place / pageSize, size / pageSize},
                          {{static_cast<float>(drawn.left), static_cast<float>(drawn.top - height)}, size}};
}

void GlyphPages::Add(const TextLayout::Glyph& letter, float outline, bool keepsColor, const Color& color, Vec2 origin,
                     float scale, std::vector<Mesh>& out) {
    const float wanted = letter.size * scale;
    // At size 200 and scale 2 a letter needs 400 pixels. It is drawn with 256, `shrunk` is 0.64
    // and `unit` 0.78125, so 256 drawn pixels again cover 200 canvas units.
    const float shrunk = std::min(1.0f, largest / wanted);
    const float unit = 1 / (scale * shrunk);  // one pixel of the drawn letter, in canvas units
    const auto steps = static_cast<float>(PlacesInPixel(wanted));
    // Splits the position into whole pixels, which move the quad, and a fraction, which goes into
    // the drawing. With 4 steps, 10.3 is rounded to 10.25, so `whole` is 10 and the key gets 2
    // eighths. Rounding down keeps the fraction positive left of zero too: -0.25 is -1 and 0.75.
    const float place = std::round(letter.place.x / unit * steps) / steps, whole = std::floor(place);
    const Glyph& glyph = Find({letter.face, letter.letter, Eighths(wanted * shrunk),
                               Eighths(std::min(outline * scale, largest) * shrunk), Eighths(place - whole)});
    if (!glyph.page)
        return;
    // Only the last mesh may be extended, since adding to an earlier one would change the order in
    // which things are drawn. It must have the same page and the same way of colouring.
    if (out.empty() || out.back().texture != glyph.page || out.back().keepsColor != keepsColor ||
        !out.back().triangles.empty()) {
        out.push_back({glyph.page, {}, {}});
        out.back().keepsColor = keepsColor;
    }
    // Only `whole` is used here, because the fraction is already in the picture; adding it again
    // would shift the letter twice.
    const Vec2 corner{(whole + glyph.pixels.min.x) * unit, letter.place.y + glyph.pixels.min.y * unit};
    out.back().AddQuad(Box{origin + corner, glyph.pixels.size * unit}, glyph.uv, color);
}

void GlyphPages::AddPicture(const TextLayout::Glyph& emoji, float alpha, Vec2 origin, std::vector<Mesh>& out) {
    const Sprite& picture = Emoji::Get().PictureOf(emoji.letter);
    out.push_back({picture.texture, {}, {}});
    out.back().keepsColor = true;
    // The side is narrower or wider than the advance by some amount, and half of it goes to each
    // side, which centres the picture.
    const Vec2 corner{emoji.place.x + (Emoji::advance - Emoji::side) / 2 * emoji.size,
                      emoji.place.y - Emoji::below * emoji.size};
    const float side = Emoji::side * emoji.size;
    out.back().AddQuad(Box{origin + corner, {side, side}}, picture.Uv(), {1, 1, 1, alpha});
}

void GlyphPages::Draw(const TextLayout& layout, const TextStyle& style, const Color& color, Vec2 origin, float scale,
                      std::vector<Mesh>& out) {
    // Written this way round, the test also stops a scale that is not a number. Add divides by the
    // scale.
    if (!(scale > 0))
        return;
    // Outlines are drawn before all letters, so that none covers a neighbouring letter.
    const auto addAround = [&](float lower) {
        Color around = style.outlineColor;
        // The outline fades with the text and with each letter: at 0.5 for both, a quarter of its
        // own alpha is left.
        around.a *= color.a;
        for (const TextLayout::Glyph& letter : layout.glyphs)
            if (letter.face)
                Add(letter, style.outline, true, {around.r, around.g, around.b, around.a * letter.color.a},
                    origin - Vec2{0, lower}, scale, out);
    };
    // The shadow is the outlined shape once more, moved down by `drop`. It comes first, so that
    // outlines and letters cover it. Emoji have no face and get neither of the two.
    if (style.drop > 0)
        addAround(style.drop);
    if (style.outline > 0)
        addAround(0);
    for (const TextLayout::Glyph& letter : layout.glyphs)
        if (letter.face)
            Add(letter, 0, false, color * letter.color, origin, scale, out);
        else
            AddPicture(letter, color.a * letter.color.a, origin, out);
}

}  // namespace engine
