#pragma once

#include <cstddef>
#include <string_view>
#include <vector>

#include "engine/base/Numbers.h"

namespace engine {

struct TextLayout;
struct TextStyle;

// Where a caret can stand in a text that was laid out without markup, in the layout's coordinates.
class CaretPlaces {
public:
    struct Place {
        std::size_t at;  // byte of the text
        Box caret;
        int line;
    };

    // `start`: where an empty text would begin.
    CaretPlaces(std::string_view text, const TextLayout& layout, const TextStyle& style, Vec2 start);

    const Place& At(std::size_t place) const;  // the nearest one before
    const Place& Nearest(Vec2 point) const;
    const std::vector<Place>& All() const { return places; }

private:
    std::vector<Place> places;
};

}  // namespace engine
