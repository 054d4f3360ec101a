#include "framework/clans/data/EmojiSpritesConfig.h"

#include <charconv>
#include <cstdio>

#include "engine/language/Characters.h"
#include "engine/picture/Sprite.h"
#include "engine/picture/Texture.h"
#include "engine/text/Emoji.h"

namespace framework {

namespace {

constexpr char32_t variation = 0xFE0F;  // asks for the picture of a character that is a letter, too
constexpr std::size_t codeLength = 8;

std::string Hex(char32_t code, int digits) {
    char text[16];
    std::snprintf(text, sizeof text, "%0*x", digits, static_cast<unsigned>(code));
    return text;
}

// The other way round: the last code comes first and has no zeros before it.
void AddCodes(std::string_view part, std::u32string& codes) {
    std::u32string backwards;
    for (std::size_t length = (part.size() - 1) % codeLength + 1; !part.empty(); length = codeLength) {
        unsigned code = 0;
        std::from_chars(part.data(), part.data() + length, code, 16);
        backwards += static_cast<char32_t>(code);
        part.remove_prefix(length);
    }
    codes.append(backwards.rbegin(), backwards.rend());
}

}  // namespace

std::string EmojiSpritesConfig::NameOf(std::string_view element) {
    std::u32string codes;
    for (std::size_t at = 0; at < element.size();)
        codes += engine::NextCharacter(element, at);
    if (codes.size() == 2 && codes[1] == variation && codes[0] <= 0xFFFF)
        return Hex(codes[0], 4) + "-fe0f";
    std::string name = Hex(codes.back(), 1);
    for (std::size_t i = codes.size() - 1; i-- > 0;)
        name += Hex(codes[i], codeLength);
    return name;
}

engine::Asset<engine::Sprite> EmojiSpritesConfig::GetSpriteByName(const std::string& spriteName) const {
    constexpr std::size_t mostKept = 4'000;  // more than there are; who writes nonsense doesn't fill the memory
    const auto known = sprites.find(spriteName);
    if (known != sprites.end())
        return known->second;
    if (sprites.size() >= mostKept)
        sprites.clear();
    return sprites[spriteName] = Draw(spriteName);
}

engine::Asset<engine::Sprite> EmojiSpritesConfig::Draw(std::string_view name) {
    std::u32string codes;
    for (std::size_t begin = 0; begin <= name.size();) {
        const std::size_t end = std::min(name.find('-', begin), name.size());
        AddCodes(name.substr(begin, end - begin), codes);
        begin = end + 1;
    }
    engine::Emoji& emoji = engine::Emoji::Get();
    const std::uint32_t number = emoji.NumberOf(codes);
    if (number == 0)
        return {};
    auto sprite = std::make_shared<engine::Sprite>();
    sprite->name = name;
    sprite->texture = emoji.PictureOf(number);
    sprite->size = {static_cast<float>(sprite->texture->Width()), static_cast<float>(sprite->texture->Height())};
    sprite->part = {{0, 0}, sprite->size};
    return sprite;
}

}  // namespace framework
