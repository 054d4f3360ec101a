#pragma once

#include <cstddef>
#include <string_view>
#include <vector>

#include "engine/base/Numbers.h"

namespace engine {

struct TextLayout;
struct TextStyle;

// The places where the caret can stand in a text without markup, in the coordinates of the text's layout.
class CaretPlaces {
public:
    struct Place {
        std::size_t at;  // byte offset in the text
        Box caret;
        int line;
    };

    // `start` is where an empty text would begin.
    CaretPlaces(std::string_view text, const TextLayout& layout, const TextStyle& style, Vec2 start);

    const Place& At(std::size_t place) const;  // if no place has this offset, the nearest one before it
    const Place& Nearest(Vec2 point) const;
    const std::vector<Place>& All() const { return places; }

private:
    std::vector<Place> places;
};

}  // namespace engine
