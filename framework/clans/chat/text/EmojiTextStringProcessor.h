#pragma once

#include <span>
#include <string>
#include <string_view>

namespace framework {
class EmojiSpritesConfig;

// Finds the emoji of a text for which the game has pictures of its own, and hands them to engine::Emoji, so that every
// text shows them. Several characters may be one: a family, a flag, a hand of another colour.
class EmojiTextStringProcessor {
public:
    explicit EmojiTextStringProcessor(const EmojiSpritesConfig& config) : spritesConfig(config) {}

    void Process(std::string_view text) const;

    static bool IsTrailingSymbol(std::string_view category);  // may belong to the character beside it

private:
    void SplitEmojis(std::span<const std::string> joined) const;
    bool Bring(std::span<const std::string> elements) const;  // false: they are no picture together

    const EmojiSpritesConfig& spritesConfig;
};

}  // namespace framework
