#pragma once

#include <span>
#include <string>
#include <string_view>

namespace framework {
class EmojiSpritesConfig;

// Registers the game's own pictures for the emoji in a text, so that every text can show them. Several characters
// together can be one emoji: a family, a flag or a hand with a skin colour.
class EmojiTextStringProcessor {
public:
    explicit EmojiTextStringProcessor(const EmojiSpritesConfig& config) : spritesConfig(config) {}

    void Process(std::string_view text) const;

    // True if characters of this Unicode category can be part of a longer emoji.
    static bool IsTrailingSymbol(std::string_view category);

private:
    void SplitEmojis(std::span<const std::string> joined) const;
    bool AddPicture(std::span<const std::string> elements) const;

    const EmojiSpritesConfig& spritesConfig;
};

}  // namespace framework
