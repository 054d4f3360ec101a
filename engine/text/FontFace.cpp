/*
 * Opens a font from bytes in memory with FreeType, measures its letters and draws them one at a
 * time. Measuring works in the font's own units, divided by the units per em, and doesn't depend
 * on the pixel size that Draw sets. Even the const methods change the shared FreeType face or the
 * table of kerning pairs, so calls on one object must not overlap.
 */
#include "engine/text/FontFace.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <algorithm>
#include <cmath>

#include "engine/base/Error.h"

namespace engine {

namespace {

Picture White(const FT_Bitmap& bitmap) {
    Picture picture(static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows));
    // The rows in the bitmap are `pitch` bytes apart, which may be more than its width.
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x)
            picture.At(x, y) = static_cast<std::uint32_t>(bitmap.buffer[y * bitmap.pitch + x]) << 24 | 0xFFFFFF;
    return picture;
}

}  // namespace

FontFace::FontFace(std::string bytes, const std::string& name) : file(std::move(bytes)) {
    FT_Library made = nullptr;
    if (FT_Init_FreeType(&made))
        throw Error("The font library does not start.");
    // Handed over before the first check that can throw, so that the library is released if the
    // constructor fails.
    library.reset(made);
    const auto* begin = reinterpret_cast<const FT_Byte*>(file.data());
    if (FT_New_Memory_Face(library.get(), begin, static_cast<FT_Long>(file.size()), 0, &face))
        throw Error(name + ": not a font file");
    if (!FT_IS_SCALABLE(face) || face->units_per_EM == 0)
        throw Error(name + ": expected a font that can be scaled (TrueType or OpenType)");
    const float unit = 1.0f / static_cast<float>(face->units_per_EM);
    ascent = static_cast<float>(face->ascender) * unit;
    // The descender is negative below the base line: with 800 and -200 the difference is 1000, and
    // a smaller `height` would let lines overlap.
    lineHeight = static_cast<float>(std::max<int>(face->height, face->ascender - face->descender)) * unit;
}

FontFace::~FontFace() = default;

// This also closes the library's faces, so `face` needs no release of its own. `file` is declared
// before `library` and therefore outlives it.
void FontFace::Close::operator()(FT_LibraryRec_* library) const { FT_Done_FreeType(library); }

std::uint32_t FontFace::Find(char32_t character) const { return FT_Get_Char_Index(face, character); }

float FontFace::Advance(std::uint32_t letter) const {
    if (FT_Load_Glyph(face, letter, FT_LOAD_NO_SCALE))
        return 0;
    return static_cast<float>(face->glyph->metrics.horiAdvance) / static_cast<float>(face->units_per_EM);
}

float FontFace::Kerning(std::uint32_t letter, std::uint32_t next) const {
    const std::uint64_t letters = static_cast<std::uint64_t>(letter) << 32 | next;
    // Each pair has one possible slot, and a new pair simply replaces the old one there. Letters
    // 100 and 5 give 6105, which is slot 2009 of 4096.
    Pair& pair = pairs[(letter * 61 + next) % pairs.size()];
    if (pair.letters != letters) {
        FT_Vector kerning{};
        // If this call fails, `kerning` stays zero and the pair is remembered without kerning.
        FT_Get_Kerning(face, letter, next, FT_KERNING_UNSCALED, &kerning);
        pair = {letters, static_cast<float>(kerning.x) / static_cast<float>(face->units_per_EM)};
    }
    return pair.kerning;
}

FontFace::Drawn FontFace::Draw(std::uint32_t letter, float pixels, float outline, float right) const {
    Drawn drawn;
    // Light hinting moves edges up and down only: the letter stays as wide as it was measured.
    if (FT_Set_Char_Size(face, 0, std::lround(pixels * 64), 72, 72) ||
        FT_Load_Glyph(face, letter, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP))
        return drawn;
    FT_Glyph glyph = nullptr;
    if (FT_Get_Glyph(face->glyph, &glyph))
        return drawn;
    FT_Stroker stroker = nullptr;
    if (outline > 0 && !FT_Stroker_New(library.get(), &stroker)) {
        // FreeType counts in 64ths of a pixel here, so an outline of 1.5 becomes 96.
        FT_Stroker_Set(stroker, std::lround(outline * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        // Takes the outer border only. Filled, it covers the letter and its outline together.
        FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
        FT_Stroker_Done(stroker);
    }
    // The shift is applied before the shape is turned into pixels, so a quarter of a pixel (16)
    // changes the edges' grey values.
    FT_Vector moved{std::lround(right * 64), 0};
    // On success the bitmap takes the place of the old glyph, which is freed; on failure the old
    // one stays. Either way exactly one glyph is left to release below.
    if (!FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, &moved, true)) {
        const auto* bitmap = reinterpret_cast<FT_BitmapGlyph>(glyph);
        drawn = {White(bitmap->bitmap), bitmap->left, bitmap->top};
    }
    FT_Done_Glyph(glyph);
    return drawn;
}

}  // namespace engine
