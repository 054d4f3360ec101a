#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/text/Align.h"

namespace engine {

class Archive;

enum class Markup { None, Full };  // players' texts never get Full
enum class Overflow { Show, Cut, Dots };

struct TextStyle {
    void Describe(Archive& archive);
    bool operator==(const TextStyle&) const = default;

    std::string font = "main";  // one of content/fonts/fonts.json
    float size = 28, lineSpacing = 1;
    bool wrap = true;
    bool upper = false;  // shown in upper case, whatever is written there
    Align align = Align::UpperLeft;
    Overflow overflow = Overflow::Show;
    Markup markup = Markup::None;
    float autoSizeMin = 0, autoSizeMax = 0;  // with a max: the largest whole size in between that fits
    float outline = 0;                       // its width around the letters
    float drop = 0;                  // the outlined letters stand there once more, so much lower, as a thick edge
    Color outlineColor{0, 0, 0, 1};  // of both
};

}  // namespace engine
