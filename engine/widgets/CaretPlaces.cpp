/*
 * Walks through a text and its layout side by side to find where the caret can stand, and looks
 * these places up by offset or by point. White characters take no box from the layout, so their
 * places come from a pen that moves on by the width of a blank. Places are stored in the order of
 * the text, and there is at least one.
 */
#include "engine/widgets/CaretPlaces.h"

#include <algorithm>
#include <cmath>

#include "engine/language/Characters.h"
#include "engine/text/TextLayout.h"

namespace engine {

namespace {

constexpr float caretWidth = 3;  // canvas units

bool IsWhite(char32_t character) { return character <= U' ' || Category(character).starts_with('Z'); }

}  // namespace

CaretPlaces::CaretPlaces(std::string_view text, const TextLayout& layout, const TextStyle& style, Vec2 start) {
    // A blank is as wide as the room it adds between two letters: if "i i" is 14 wide and "ii" is
    // 8, it is 6.
    const float blank = LayOut("i i", style, {}).size.x - LayOut("ii", style, {}).size.x;
    const float height = LayOut("i", style, {}).size.y;
    Vec2 pen = start;
    int line = 0;
    std::size_t unit = 0;
    for (std::size_t at = 0; at < text.size();) {
        const std::size_t begin = at;
        const char32_t character = NextCharacter(text, at);
        if (IsWhite(character)) {
            places.push_back({begin, {pen, {caretWidth, height}}, line});
            if (character == U'\n') {
                pen = {start.x, pen.y - height * style.lineSpacing};
                ++line;
            } else {
                pen.x += blank;
            }
            continue;
        }
        if (unit >= layout.boxes.size())
            break;  // the rest of the text had no room
        const auto& box = layout.boxes[unit];
        // Boxes are counted in UTF-16 units, so a character above 0xFFFF takes two.
        unit += character > 0xFFFF ? 2 : 1;
        if (box[0].x == box[3].x && !places.empty())
            continue;  // this character belongs to the letter before it
        // Lower lines have a smaller y. After a line break the pen is already on the new line, so
        // that line isn't counted twice.
        if (unit > 1 && box[0].y < pen.y - height / 2)
            ++line;  // the layout wrapped the line here
        pen = box[0];
        places.push_back({begin, {pen, {caretWidth, height}}, line});
        pen.x = box[3].x;
    }
    if (places.empty() || unit == layout.boxes.size())
        places.push_back({text.size(), {pen, {caretWidth, height}}, line});
}

const CaretPlaces::Place& CaretPlaces::At(std::size_t place) const {
    // With places at 0, 1 and 4, offset 2 finds the place at 1.
    const auto after =
        std::upper_bound(places.begin(), places.end(), place, [](std::size_t at, const Place& p) { return at < p.at; });
    return after == places.begin() ? places.front() : *(after - 1);
}

const CaretPlaces::Place& CaretPlaces::Nearest(Vec2 point) const {
    const auto distance = [&](const Place& place) {
        const Vec2 from = point - place.caret.min;
        // Zero within the line's height. A place 2 units off scores at least 2000 and loses to one
        // 900 to the side on the point's own line.
        const float across = from.y < 0 ? -from.y : std::max(from.y - place.caret.size.y, 0.0f);
        return across * 1000 + std::abs(from.x);  // prefers the nearest line, then the nearest place in it
    };
    return *std::min_element(places.begin(), places.end(),
                             [&](const Place& a, const Place& b) { return distance(a) < distance(b); });
}

}  // namespace engine
