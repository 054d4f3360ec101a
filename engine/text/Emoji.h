#pragma once

#include <cstddef>
#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class PictureFont;
class Texture;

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
    const std::shared_ptr<const Texture>& PictureOf(std::uint32_t number) const { return pictures.at(number); }

private:
    std::unique_ptr<PictureFont> font;                     // none: this device has no emoji
    std::map<std::u32string, std::uint32_t> known;         // by their characters
    std::vector<std::shared_ptr<const Texture>> pictures;  // the first is none
};

}  // namespace engine
