/*
 * Looks up a face, glyph number and width for a character on its first request and remembers the
 * result, in a flat table for low characters and in a hash map for the others. The first file is
 * opened at once, a fallback only when no file before it has the wanted character.
 */
#include "engine/text/Font.h"

#include <unicode/uchar.h>
#include <utility>

#include "engine/text/FontFace.h"

namespace engine {

namespace {
constexpr std::size_t commonCharacters = 0x530;
}

// `first` is made from `files` and `open`, so both must stay declared before it. The list of names
// must not be empty.
Font::Font(std::vector<std::string> names, Open opener)
    : files(std::move(names)), open(std::move(opener)), first(&open(files.front())), common(commonCharacters) {}

const Font::Letter& Font::Find(char32_t character) {
    Letter& letter = character < common.size() ? common[character] : others[character];
    if (letter.kind == Letter::Kind::Unknown)
        letter = Look(character);
    return letter;
}

Font::Letter Font::Look(char32_t character) const {
    const auto code = static_cast<UChar32>(character);
    const bool blank = u_isUWhiteSpace(code);
    // White space is excluded here because tabs and line feeds are control characters too, and
    // would end up hidden.
    if (!blank && (u_charType(code) == U_CONTROL_CHAR || u_hasBinaryProperty(code, UCHAR_DEFAULT_IGNORABLE_CODE_POINT)))
        return {first, 0, 0, Letter::Kind::Hidden};
    if (blank && u_charType(code) == U_CONTROL_CHAR) {
        if (character != U'\t')
            return {first, 0, 0, Letter::Kind::Blank};
        character = U' ';
    }

    const FontFace* face = first;
    std::uint32_t number = first->Find(character);
    // Stops at the first file that has the character. If none has it, `face` is still the first
    // font and `number` is 0, so its empty frame is shown.
    for (std::size_t i = 1; number == 0 && i < files.size(); ++i)
        if (const FontFace& other = open(files[i]); (number = other.Find(character)) != 0)
            face = &other;
    return {face, number, face->Advance(number), blank ? Letter::Kind::Blank : Letter::Kind::Drawn};
}

}  // namespace engine
