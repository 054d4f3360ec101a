#pragma once

#include <array>
#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/text/TextStyle.h"

namespace engine {

class FontFace;

// The position of each letter of a text, in canvas units from the lower left corner of its space, y up.
struct TextLayout {
    struct Glyph {
        const FontFace* face;  // null if the glyph is an emoji
        std::uint32_t letter;  // the letter's number in the face, or the emoji's number
        Vec2 place;            // the letter's left end on the base line
        float size;
        Color color;  // the colour that the markup gives; white if it gives none
    };

    Vec2 size;  // size of the text itself, not of its space
    int lines = 0;
    int characters = 0;  // UTF-16 units of the text, without markup and without what was cut off
    // The corners of each UTF-16 unit that is no white space, and of each gap, in text order.
    std::vector<std::array<Vec2, 4>> boxes;
    std::vector<Glyph> glyphs;
};

// With a space of width 0, lines aren't wrapped. With height 0, their number isn't limited.
TextLayout LayOut(std::string_view text, const TextStyle& style, Vec2 space);

}  // namespace engine
