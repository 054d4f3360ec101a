#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/text/TextStyle.h"

namespace engine {

// A text without its markup, and what the markup said about each part.
struct MarkedText {
    struct Look {
        float size = 0;  // 0: the style's
        bool bold = false;
        Color color;
        Vec2 gap;  // in line heights; the run is a single empty place
        bool isGap = false;
    };
    struct Run {
        std::size_t begin = 0;  // it reaches to the next run
        Look look;
    };

    static constexpr std::size_t longest = 16384;  // what follows is left out: nobody reads that much in one text
    static constexpr char16_t gapSign = 0xFFFC;

    void Read(std::string_view source, Markup markup, bool upper = false);  // what stood here before is gone

    std::u16string text;
    std::vector<Run> runs;

private:
    void Add(char32_t character);
    void AddGap(Vec2 size);
    void Begin(const Look& look);
    void ReadMarked(std::string_view source);

    bool toUpper = false;
};

// A player's text, to be put into a text with Full markup: it shows as written there.
std::string Unmarked(std::string text);

}  // namespace engine
