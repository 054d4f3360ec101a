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

// Shows emoji as pictures among the letters of any text. Each picture is drawn when a text first needs it.
class Emoji {
public:
    static constexpr float advance = 1.2f, side = 1.12f, below = 0.2f;  // as shares of the font size

    static Emoji& Get();

    Emoji();
    ~Emoji();

    struct Found {
        std::size_t length = 0;  // UTF-16 units that the picture stands for; 0 if no emoji begins there
        std::uint32_t number = 0;
    };
    Found Find(const std::u16string& text, std::size_t begin, std::size_t end);
    std::uint32_t NumberOf(const std::u32string& characters);  // 0 if the characters are no emoji
    const Sprite& PictureOf(std::uint32_t number) const { return *pictures.at(number); }

    // Shows one of the game's own pictures for these characters, in place of the font's. Texts that were laid out
    // before keep the old picture.
    void SetPicture(const std::u16string& characters, std::shared_ptr<const Sprite> picture);

private:
    std::uint32_t Add(std::shared_ptr<const Sprite> picture);
    Found FindOwn(std::u16string_view text) const;

    std::unique_ptr<PictureFont> font;              // null if the device has no emoji font
    std::map<std::u32string, std::uint32_t> known;  // by characters; 0 if the font has no such emoji
    std::map<std::u16string, std::uint32_t, std::less<>> ownPictures;
    std::size_t longestOwn = 0;
    std::vector<std::shared_ptr<const Sprite>> pictures;  // the index is the emoji's number; 0 means "no emoji"
};

}  // namespace engine
