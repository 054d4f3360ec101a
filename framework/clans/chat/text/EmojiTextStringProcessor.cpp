/*
 * Cuts a text into elements, groups neighbours that may form one emoji, and registers a picture
 * for each sequence that has one. Process builds the groups, SplitEmojis divides each group, and
 * AddPicture looks up one candidate. The text itself is not changed.
 */
#include "framework/clans/chat/text/EmojiTextStringProcessor.h"

#include <algorithm>
#include <vector>

#include "engine/language/Characters.h"
#include "engine/text/Emoji.h"
#include "framework/clans/data/EmojiSpritesConfig.h"

namespace framework {

bool EmojiTextStringProcessor::IsTrailingSymbol(std::string_view category) {
    // Cs belongs here because Process tests single UTF-16 units, and a character above U+FFFF is a
    // pair of surrogates.
    return category == "Cf" || category == "Cs" || category == "Mn" || category == "So";
}

void EmojiTextStringProcessor::Process(std::string_view text) const {
    if (spritesConfig.Paths.empty())
        return;
    const std::vector<std::string> elements = engine::TextElements(text);
    const auto joins = [](const std::string& element, const std::string& next) {
        return IsTrailingSymbol(engine::Category(engine::ToUtf16(element).back())) &&
               IsTrailingSymbol(engine::Category(engine::ToUtf16(next).front()));
    };
    // Each turn takes the longest run in which every neighbour joins. If only the second and third
    // of three elements join, the runs are [0, 1) and [1, 3).
    for (std::size_t begin = 0, end = 1; begin < elements.size(); begin = end++) {
        while (end < elements.size() && joins(elements[end - 1], elements[end]))
            ++end;
        SplitEmojis(std::span(elements).subspan(begin, end - begin));
    }
}

// Finds the pictures from left to right. Each time, the longest sequence that has a picture counts.
void EmojiTextStringProcessor::SplitEmojis(std::span<const std::string> joined) const {
    constexpr std::size_t longestEmoji = 12;  // a family of four with skin colours has 11 elements
    while (!joined.empty()) {
        std::size_t count = std::min(joined.size(), longestEmoji);
        // Stops at 1 without trying it, hence the extra call below. A single element is passed
        // over with or without a picture, so the loop always moves on.
        while (count > 1 && !AddPicture(joined.first(count)))
            --count;
        if (count == 1)
            AddPicture(joined.first(1));
        joined = joined.subspan(count);
    }
}

bool EmojiTextStringProcessor::AddPicture(std::span<const std::string> elements) const {
    std::string name, characters;
    for (const std::string& element : elements) {
        // Elements named a and b give the picture name a-b.
        name += (name.empty() ? "" : "-") + EmojiSpritesConfig::NameOf(element);
        characters += element;
    }
    engine::Asset<engine::Sprite> sprite = spritesConfig.GetSpriteByName(name);
    // A lone UTF-16 unit may have its picture filed under the name with the variation selector
    // U+FE0F. It is still registered for the characters as they stand in the text.
    if (!sprite && engine::Utf16Length(characters) == 1)
        sprite = spritesConfig.GetSpriteByName(name + "-fe0f");
    if (sprite)
        engine::Emoji::Get().SetPicture(engine::ToUtf16(characters), sprite);
    return sprite != nullptr;
}

}  // namespace framework
