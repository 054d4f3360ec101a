#include "engine/text/Emoji.h"

#include <algorithm>
#include <unicode/uchar.h>
#include <unicode/utf16.h>
#include <utility>

#include "engine/base/Singles.h"
#include "engine/data/Log.h"
#include "engine/picture/Picture.h"
#include "engine/picture/Sprite.h"
#include "engine/picture/Texture.h"
#include "engine/text/Fonts.h"
#include "engine/text/PictureFont.h"

namespace engine {

namespace {

constexpr UChar32 joiner = 0x200D, asLetter = 0xFE0E, asPicture = 0xFE0F, keycap = 0x20E3;

bool MayBegin(const std::u16string& text, std::size_t begin, std::size_t end) {
    constexpr char16_t firstOfSigns = 0x203C;  // emoji with lower codes need a mark behind them
    const char16_t next = begin + 1 < end ? text[begin + 1] : 0;
    return text[begin] >= firstOfSigns || next == asPicture || next == keycap;
}

bool IsPartOfFlag(UChar32 character) { return u_hasBinaryProperty(character, UCHAR_REGIONAL_INDICATOR); }

// True for characters that change the emoji before them: marks, skin colours, and the letters of a region's flag.
bool BelongsToLast(UChar32 character) {
    return character == asPicture || character == keycap || u_hasBinaryProperty(character, UCHAR_EMOJI_MODIFIER) ||
           (character >= 0xE0020 && character <= 0xE007F);
}

// Finds the end of the characters that may form one emoji: a sign with its marks, a flag, or several joined signs such
// as a family.
std::size_t EndOfSign(const std::u16string& text, std::size_t begin, std::size_t end, bool isJoined) {
    const auto next = [&](std::size_t& at) {
        UChar32 character = 0;
        if (at < end)
            U16_NEXT(text.data(), at, end, character);
        return character;
    };
    std::size_t at = begin;
    if (IsPartOfFlag(next(at))) {
        std::size_t after = at;
        return IsPartOfFlag(next(after)) ? after : at;
    }
    for (std::size_t after = at; after < end; after = at) {
        const UChar32 character = next(after);
        if (character == joiner && isJoined) {
            if (!u_hasBinaryProperty(next(after), UCHAR_EXTENDED_PICTOGRAPHIC))
                break;
        } else if (!BelongsToLast(character)) {
            break;
        }
        at = after;
    }
    return at;
}

}  // namespace

Emoji& Emoji::Get() { return Singles::Now().Of<Emoji>(); }

Emoji::Emoji() : pictures(1) {
    const std::string file = Fonts::Get().Pictures();
    if (file.empty())
        return;
    try {
        font = std::make_unique<PictureFont>(file);
    } catch (const std::exception&) {
        ReportException("Emoji are shown as letters");
    }
}

Emoji::~Emoji() = default;

Emoji::Found Emoji::Find(const std::u16string& text, std::size_t begin, std::size_t end) {
    if (const Found own = FindOwn(std::u16string_view(text).substr(begin, end - begin)); own.length > 0)
        return own;
    if (!font || !MayBegin(text, begin, end))
        return {};
    for (const bool isJoined : {true, false}) {
        const std::size_t last = EndOfSign(text, begin, end, isJoined);
        if (last < end && text[last] == asLetter)
            return {};
        std::u32string characters;
        for (std::size_t at = begin; at < last;) {
            UChar32 character;
            U16_NEXT(text.data(), at, last, character);
            characters += static_cast<char32_t>(character);
        }
        if (const std::uint32_t number = NumberOf(characters))
            return {last - begin, number};
    }
    return {};
}

std::uint32_t Emoji::NumberOf(const std::u32string& characters) {
    // There are fewer emoji than this. The limit keeps senseless combinations of characters from filling the memory.
    constexpr std::size_t mostKept = 4'000;
    const auto found = known.find(characters);
    if (found != known.end())
        return found->second;
    if (known.size() >= mostKept)
        return 0;
    const Picture picture = font->Draw(characters);
    if (picture.IsEmpty())
        return known[characters] = 0;
    Sprite sprite;
    sprite.size = {static_cast<float>(picture.width), static_cast<float>(picture.height)};
    sprite.part = {{0, 0}, sprite.size};
    sprite.texture = Texture::From(picture);
    return known[characters] = Add(std::make_shared<Sprite>(std::move(sprite)));
}

std::uint32_t Emoji::Add(std::shared_ptr<const Sprite> picture) {
    pictures.push_back(std::move(picture));
    return static_cast<std::uint32_t>(pictures.size() - 1);
}

void Emoji::SetPicture(const std::u16string& characters, std::shared_ptr<const Sprite> picture) {
    if (characters.empty() || !picture)
        return;
    longestOwn = std::max(longestOwn, characters.size());
    std::uint32_t& number = ownPictures[characters];
    if (number == 0 || pictures[number] != picture)
        number = Add(std::move(picture));
}

Emoji::Found Emoji::FindOwn(std::u16string_view text) const {
    const auto first = ownPictures.lower_bound(text.substr(0, 1));
    if (first == ownPictures.end() || first->first[0] != text[0])
        return {};
    for (std::size_t length = std::min(longestOwn, text.size()); length > 0; --length)
        if (const auto found = ownPictures.find(text.substr(0, length)); found != ownPictures.end())
            return {length, found->second};
    return {};
}

}  // namespace engine
