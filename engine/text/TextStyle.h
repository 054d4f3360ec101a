#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/text/Align.h"

namespace engine {

class Archive;

enum class Markup { None, Full };  // in a text with Full, Unmarked protects what players wrote
enum class Overflow { Show, Cut, Dots };

struct TextStyle {
    void Describe(Archive& archive);
    bool operator==(const TextStyle&) const = default;

    std::string font = "main";  // a font of content/fonts/fonts.json
    float size = 28, lineSpacing = 1;
    bool wrap = true;
    bool upper = false;
    Align align = Align::UpperLeft;
    Overflow overflow = Overflow::Show;
    Markup markup = Markup::None;
    // If autoSizeMax is set, the text gets the largest whole size in this range that fits, or else the smallest.
    float autoSizeMin = 0, autoSizeMax = 0;
    float outline = 0;  // width in canvas units
    float drop = 0;     // draws the outlined letters a second time, lower by this much, which looks like a thick edge
    Color outlineColor{0, 0, 0, 1};  // also for `drop`
};

}  // namespace engine
