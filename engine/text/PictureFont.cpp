/*
 * Finds and draws emoji from a font with coloured bitmaps. HarfBuzz turns a sequence of characters
 * into a glyph, and FreeType loads the bitmap for that number, so both must read the same file. A
 * sequence counts as found only if it becomes a single glyph.
 */
#include "engine/text/PictureFont.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include <hb.h>
#include <unicode/uchar.h>

#include "engine/base/Error.h"

namespace engine {

namespace {

constexpr char32_t variation = 0xFE0F;

// Many emoji fonts also have pictures for digits and signs, because these are parts of some emoji. A digit alone is
// plain text.
bool IsEmoji(std::u32string_view characters) {
    constexpr char32_t firstSign = 0xA9;
    if (characters.size() == 1)
        return u_hasBinaryProperty(static_cast<UChar32>(characters[0]), UCHAR_EMOJI_PRESENTATION);
    // Reads the second character, so the caller must rule out an empty sequence. A digit followed
    // only by `variation` is refused, as digits lie below `firstSign`, while a longer sequence
    // that starts with a digit is accepted.
    return characters.size() > 2 || characters[1] != variation || characters[0] >= firstSign;
}

}  // namespace

void PictureFont::CloseLibrary::operator()(FT_LibraryRec_* library) const { FT_Done_FreeType(library); }
void PictureFont::CloseFont::operator()(hb_font_t* font) const { hb_font_destroy(font); }

PictureFont::PictureFont(const std::string& file) {
    FT_Library made = nullptr;
    if (FT_Init_FreeType(&made))
        throw Error("The font library does not start.");
    library.reset(made);
    // The order matters: the colour test needs an open face. Selecting size 0 takes the first of
    // the font's fixed bitmap sizes and fails if it has none.
    if (FT_New_Face(made, file.c_str(), 0, &face) || !FT_HAS_COLOR(face) || FT_Select_Size(face, 0))
        throw Error(file + ": expected a font of coloured pictures");
    hb_blob_t* bytes = hb_blob_create_from_file(file.c_str());
    hb_face_t* of = hb_face_create(bytes, 0);
    shapes.reset(hb_font_create(of));
    // HarfBuzz counts references: the font holds on to the face, and the face to the bytes. Only
    // this function's own references are given up here.
    hb_face_destroy(of);
    hb_blob_destroy(bytes);
}

PictureFont::~PictureFont() = default;

std::uint32_t PictureFont::Find(std::u32string_view characters) const {
    if (characters.empty() || !IsEmoji(characters))
        return 0;
    const std::unique_ptr<hb_buffer_t, void (*)(hb_buffer_t*)> buffer(hb_buffer_create(), hb_buffer_destroy);
    const int count = static_cast<int>(characters.size());
    hb_buffer_add_utf32(buffer.get(), reinterpret_cast<const std::uint32_t*>(characters.data()), count, 0, count);
    // Removes characters such as variation selectors from the result, which would otherwise count
    // as extra glyphs in the test below.
    hb_buffer_set_flags(buffer.get(), HB_BUFFER_FLAG_REMOVE_DEFAULT_IGNORABLES);
    hb_buffer_guess_segment_properties(buffer.get());
    hb_shape(shapes.get(), buffer.get(), nullptr, 0);
    unsigned glyphs = 0;
    const hb_glyph_info_t* found = hb_buffer_get_glyph_infos(buffer.get(), &glyphs);
    // After shaping, `codepoint` holds a glyph number, not a character. Several glyphs mean that
    // the font has no joint picture for the sequence; a single glyph 0 means that it lacks the
    // character.
    return glyphs == 1 ? found->codepoint : 0;
}

Picture PictureFont::Draw(std::u32string_view characters) const {
    const std::uint32_t glyph = Find(characters);
    if (glyph == 0 || FT_Load_Glyph(face, glyph, FT_LOAD_COLOR))
        return {};
    const FT_Bitmap& bitmap = face->glyph->bitmap;
    // The loop below reads four bytes for each pixel, so bitmaps of other kinds are turned away.
    if (bitmap.pixel_mode != FT_PIXEL_MODE_BGRA)
        return {};
    Picture picture(static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows));
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x) {
            // The bytes are in the order blue, green, red, alpha: 10 20 30 40 in hexadecimal
            // becomes 0x40302010.
            const unsigned char* pixel = bitmap.buffer + y * bitmap.pitch + x * 4;
            picture.At(x, y) = static_cast<std::uint32_t>(pixel[3]) << 24 | static_cast<std::uint32_t>(pixel[2]) << 16 |
                               static_cast<std::uint32_t>(pixel[1]) << 8 | pixel[0];
        }
    // FreeType delivers these colours already multiplied by alpha, which is undone first.
    return picture.Unmultiplied().Halved();
}

}  // namespace engine
