#pragma once

#include <cstddef>
#include <string_view>
#include <vector>

#include "engine/text/Directions.h"
#include "engine/text/Font.h"
#include "engine/text/LineBreaks.h"
#include "engine/text/MarkedText.h"
#include "engine/text/TextLayout.h"

namespace engine {

class Typesetter {
public:
    static Typesetter& Get();

    TextLayout Set(std::string_view source, const TextStyle& style, Vec2 space);

private:
    struct Unit {
        const Font::Letter* letter;
        float advance;  // a share of the font size, with kerning
        float x;        // from the left end of its line
        std::uint32_t emoji = 0;
    };
    struct Line {
        std::size_t begin, end;  // the whole line, with what isn't shown
        std::size_t shown;       // the end of the part that is shown
        float width = 0, size = 0;
        bool cut = false, dots = false;
    };

    void Measure();
    float LargestFitting();
    bool Fits(float size);
    void BreakIntoLines(float size);
    Line NextLine(std::size_t begin);
    const MarkedText::Look& LookAt(std::size_t place);
    bool Clings(std::size_t at) const;
    void Cut();
    void Shorten(Line& line, bool dots);
    float DotsWidth() const;
    float Height(std::size_t line) const;  // with the distance from the line above
    float Height() const;
    void Place(TextLayout& layout);
    void Place(TextLayout& layout, const Line& line, Vec2 start);
    void SortByDirection(const Line& line);

    float SizeOf(const MarkedText::Look& look) const { return look.size > 0 ? look.size : size; }

    MarkedText marked;
    Directions directions;
    LineBreaks breaks;
    std::vector<Unit> units;
    std::vector<Line> lines;

    const TextStyle* style = nullptr;
    Font* plain = nullptr;
    Font* bold = nullptr;
    Vec2 space;
    float size = 0;  // font size where the markup gives none
    std::size_t lastRun = 0;
    bool brokeWord = false;
};

}  // namespace engine
