#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <unordered_map>
#include <vector>

namespace engine {

class FontFace;

// Finds the letter for each character in the font's own file, or else in its fallback fonts.
class Font {
public:
    struct Letter {
        enum class Kind : std::uint8_t { Unknown, Drawn, Blank, Hidden };

        const FontFace* face = nullptr;
        std::uint32_t number = 0;
        float advance = 0;  // a share of the font size
        Kind kind = Kind::Unknown;
    };
    using Open = std::function<const FontFace&(const std::string& file)>;

    Font(std::vector<std::string> files, Open open);

    const Letter& Find(char32_t character);
    const FontFace& First() const { return *first; }

private:
    Letter Look(char32_t character) const;

    std::vector<std::string> files;
    Open open;
    const FontFace* first;
    std::vector<Letter> common;  // a quick table for Latin, Greek and Cyrillic
    std::unordered_map<char32_t, Letter> others;
};

}  // namespace engine
