#include "framework/clans/chat/text/EmojiTextStringProcessor.h"

#include <algorithm>
#include <utility>

#include "engine/language/Characters.h"

namespace framework {

namespace {

constexpr std::size_t longestEmoji = 12;  // characters of one picture: a family of four with their colours has eleven

char32_t FirstUnit(std::string_view element) { return engine::ToUtf16(element).front(); }
char32_t LastUnit(std::string_view element) { return engine::ToUtf16(element).back(); }

// Latin, Greek, Cyrillic and their neighbours hold none.
bool MayHaveEmoji(std::string_view text) {
    return std::ranges::any_of(text, [](char c) { return static_cast<unsigned char>(c) >= 0xE2; });
}

}  // namespace

bool EmojiTextStringProcessor::IsTrailingSymbol(std::string_view category) {
    return category == "Cf" || category == "Cs" || category == "Mn" || category == "So";
}

EmojiTextString EmojiTextStringProcessor::Process(const std::string& text) {
    result = {};
    drawn = 0;
    if (!MayHaveEmoji(text)) {
        Keep(text);
        return std::move(result);
    }
    const std::vector<std::string> elements = engine::TextElements(text);
    std::vector<std::string> joined;
    for (std::size_t i = 0; i < elements.size(); ++i) {
        joined.push_back(elements[i]);
        const bool joins = i + 1 < elements.size() && IsTrailingSymbol(engine::Category(LastUnit(elements[i]))) &&
                           IsTrailingSymbol(engine::Category(FirstUnit(elements[i + 1])));
        if (!joins)
            SplitEmojis(std::exchange(joined, {}));
    }
    return std::move(result);
}

// The longest beginning that is a picture counts. What is none stays a letter.
void EmojiTextStringProcessor::SplitEmojis(const std::vector<std::string>& joined) {
    for (std::size_t at = 0; at < joined.size();) {
        std::size_t count = std::min(joined.size() - at, longestEmoji);
        engine::Asset<engine::Sprite> sprite;
        for (; count > 0; --count) {
            std::string name;
            for (std::size_t i = at; i < at + count; ++i)
                name += (name.empty() ? "" : "-") + EmojiSpritesConfig::NameOf(joined[i]);
            sprite = spritesConfig.GetSpriteByName(name);
            if (!sprite && joined.size() == 1 && engine::Utf16Length(joined[0]) == 1)
                sprite = spritesConfig.GetSpriteByName(name + "-fe0f");
            if (sprite)
                break;
        }
        if (sprite)
            InsertTransparentQuad(std::move(sprite));
        else
            Keep(joined[at]);
        at += std::max<std::size_t>(count, 1);
    }
}

void EmojiTextStringProcessor::Keep(std::string_view element) {
    for (std::size_t at = 0; at < element.size();) {
        const std::size_t begin = at;
        const char32_t character = engine::NextCharacter(element, at);
        const std::string_view category = engine::Category(character);
        if (!category.starts_with('Z') && (character < 9 || character > 13))
            drawn += character > 0xFFFF ? 2 : 1;
        result.resultString += element.substr(begin, at - begin);
        // A player who writes a gap himself would hide other words behind it.
        if (character == U'<' && element.substr(at).starts_with("color=#00000000>")) {
            result.resultString += "\u2060";
            ++drawn;
        }
    }
}

void EmojiTextStringProcessor::InsertTransparentQuad(engine::Asset<engine::Sprite> sprite) {
    result.resultString += TransparentQuadString;
    result.emojis.push_back({drawn++, std::move(sprite)});
}

}  // namespace framework
