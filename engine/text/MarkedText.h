#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/text/TextStyle.h"

namespace engine {

struct MarkedText {
    struct Look {
        float size = 0;  // 0 means the size of the text's style
        bool bold = false;
        Color color;
        Vec2 gap;  // size of an empty place, in line heights
        bool isGap = false;
    };
    struct Run {
        std::size_t begin = 0;  // the run ends where the next one begins
        Look look;
    };

    // In UTF-16 units. The rest of a longer text is left out, because nobody reads that much in one text.
    static constexpr std::size_t longest = 16384;
    static constexpr char16_t gapSign = 0xFFFC;

    void Read(std::string_view source, Markup markup, bool upper = false);

    std::u16string text;
    std::vector<Run> runs;

private:
    void Add(char32_t character);
    void AddGap(Vec2 size);
    void Begin(const Look& look);
    void ReadMarked(std::string_view source);

    bool toUpper = false;
};

// Protects a player's text inside a text with Full markup: it shows as he wrote it.
std::string Unmarked(std::string text);

}  // namespace engine
