#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

#include "framework/clans/data/EmojiSpritesConfig.h"

namespace framework {

// A text with a gap in place of each emoji, and what belongs there.
struct EmojiTextString {
    struct Emoji {
        std::size_t place = 0;  // among all that is drawn, UTF-16 units without white space
        engine::Asset<engine::Sprite> sprite;
    };

    std::string resultString;
    std::vector<Emoji> emojis;  // in the order of the text
};

// Finds the emoji of a text. Several characters may be one: a family, a flag, a hand of another colour.
class EmojiTextStringProcessor {
public:
    static constexpr std::string_view TransparentQuadString = "<color=#00000000><quad width=0.9 height=0.9></color>";

    explicit EmojiTextStringProcessor(const EmojiSpritesConfig& config) : spritesConfig(config) {}

    EmojiTextString Process(const std::string& text);

    static bool IsTrailingSymbol(std::string_view category);  // may belong to the character beside it

private:
    void Keep(std::string_view element);
    void InsertTransparentQuad(engine::Asset<engine::Sprite> sprite);
    void SplitEmojis(const std::vector<std::string>& joined);

    const EmojiSpritesConfig& spritesConfig;
    EmojiTextString result;
    std::size_t drawn = 0;  // units so far
};

}  // namespace framework
