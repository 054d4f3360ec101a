#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class PictureFont;
struct Sprite;

// Emoji stand as pictures among the letters of every text. Each is drawn when somebody writes it.
class Emoji {
public:
    static constexpr float advance = 1.2f, side = 1.12f, below = 0.2f;  // shares of the letters' size

    static Emoji& Get();

    Emoji();
    ~Emoji();

    struct Found {
        std::size_t length = 0;  // UTF-16 units that are one picture; 0: none begins there
        std::uint32_t number = 0;
    };
    Found Find(const std::u16string& text, std::size_t begin, std::size_t end);
    std::uint32_t NumberOf(const std::u32string& characters);  // 0: they are no picture
    const Sprite& PictureOf(std::uint32_t number) const { return *pictures.at(number); }

    // A picture of the game's own for these characters. All texts that are set from now on show it, in place of the
    // font's.
    void Bring(const std::u16string& characters, std::shared_ptr<const Sprite> picture);

private:
    std::uint32_t Add(std::shared_ptr<const Sprite> picture);  // gives its number
    Found FindBrought(std::u16string_view text) const;         // the longest with which it begins

    std::unique_ptr<PictureFont> font;                             // none: this device has no emoji
    std::map<std::u32string, std::uint32_t> known;                 // of the font, by their characters
    std::map<std::u16string, std::uint32_t, std::less<>> brought;  // of the game, by theirs
    std::size_t longest = 0;                                       // of these
    std::vector<std::shared_ptr<const Sprite>> pictures;           // the first is none
};

}  // namespace engine
