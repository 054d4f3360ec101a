#pragma once

#include <array>
#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/text/TextStyle.h"

namespace engine {

class FontFace;

// Where each letter of a text stands: canvas units from the lower left corner of its space, y up.
struct TextLayout {
    struct Glyph {
        const FontFace* face;  // none: one of the Emoji
        std::uint32_t letter;  // its number there
        Vec2 place;            // its left end on the base line
        float size;
        Color color;  // of the markup; white without
    };

    Vec2 size;  // of the text itself
    int lines = 0;
    int characters = 0;  // UTF-16 units that found a place; markup does not count
    std::vector<std::array<Vec2, 4>>
        boxes;                  // corners of each unit that is no white space and of each gap, in text order
    std::vector<Glyph> glyphs;  // all that is to be drawn
};

// A space without width takes all on one line, one without height as many lines as there are.
TextLayout LayOut(std::string_view text, const TextStyle& style, Vec2 space);

}  // namespace engine
