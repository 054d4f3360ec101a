/*
 * Turns a source text into UTF-16 text and a list of runs, where a run's look holds until the next
 * run begins. With Full markup, all tags are found and paired first; then the characters are
 * copied, and each paired tag starts a new run instead of being copied. Whatever isn't a valid,
 * paired tag stays visible as text. Unmarked prepares a text so that no tag is found in it.
 */
#include "engine/text/MarkedText.h"

#include <charconv>
#include <optional>

#include "engine/base/Text.h"
#include "engine/language/Characters.h"

namespace engine {

namespace {

// An invisible character that is put behind each "<" of a player's text, and left out when the text is read.
constexpr std::string_view escape = "\u2060";

struct Tag {
    enum class Kind { Color, Size, Bold, Quad };

    // Byte offsets in the source; `end` is just behind the closing bracket.
    std::size_t begin = 0, end = 0;
    Kind kind = Kind::Bold;
    bool closes = false, paired = false;
    Color color;
    Vec2 numbers;  // a size, or the width and height of a gap
};

std::optional<float> Number(std::string_view text, float most) {
    const std::optional<float> number = ToNumber<float>(text);
    return number && *number > 0 && *number <= most ? number : std::nullopt;
}

std::optional<Color> HexColor(std::string_view text) {
    if (text.size() != 7 && text.size() != 9)
        return {};
    float parts[4] = {1, 1, 1, 1};
    // Half the length, rounded down, is the number of parts: 3 for 7 characters, 4 for 9. With 3,
    // alpha stays 1. "#FF8000" gives 1, 128 / 255, 0 and 1.
    for (std::size_t i = 0; i < text.size() / 2; ++i) {
        int part = 0;
        const char* begin = text.data() + 1 + 2 * i;
        // from_chars accepts a minus sign, so "-f" would otherwise pass as a number. Comparing the
        // end makes sure that both characters were digits.
        if (*begin == '-' || std::from_chars(begin, begin + 2, part, 16).ptr != begin + 2)
            return {};
        parts[i] = static_cast<float>(part) / 255;
    }
    return text[0] == '#' ? std::optional(Color{parts[0], parts[1], parts[2], parts[3]}) : std::nullopt;
}

std::optional<Vec2> QuadSize(std::string_view text) {  // reads "width=0.5 height=1"
    constexpr std::string_view width = "width=", height = " height=";
    const std::size_t middle = text.find(height);
    if (!text.starts_with(width) || middle == text.npos)
        return {};
    // The text starts with "width=", and " height=" begins with a space, so `middle` is at least 6
    // and the subtraction can't wrap around.
    const auto x = Number(text.substr(width.size(), middle - width.size()), 100);
    const auto y = Number(text.substr(middle + height.size()), 100);
    return x && y ? std::optional(Vec2{*x, *y}) : std::nullopt;
}

std::optional<Tag> ReadTag(std::string_view source, std::size_t begin) {
    constexpr std::size_t longest = 64;
    std::string_view inner = source.substr(begin + 1, longest);
    // Stopping at an opening bracket too keeps a lone one from swallowing the real tag behind it.
    // The limit on the length keeps the search short when no bracket follows.
    inner = inner.substr(0, inner.find_first_of("<>"));
    Tag tag;
    tag.begin = begin;
    tag.end = begin + 1 + inner.size() + 1;
    if (tag.end > source.size() || source[tag.end - 1] != '>')
        return {};
    tag.closes = inner.starts_with('/');
    if (inner == "b" || inner == "/b") {
        tag.kind = Tag::Kind::Bold;
        return tag;
    }
    if (inner.starts_with("color=") || inner == "/color") {
        tag.kind = Tag::Kind::Color;
        // A closing tag has no value to read, so it gets a default one to pass the check below.
        // Sizes do the same.
        const auto color = tag.closes ? Color() : HexColor(inner.substr(6));
        tag.color = color.value_or(Color());
        return color ? std::optional(tag) : std::nullopt;
    }
    if (inner.starts_with("size=") || inner == "/size") {
        tag.kind = Tag::Kind::Size;
        const auto size = tag.closes ? 1 : Number(inner.substr(5), 1000);
        tag.numbers.x = size.value_or(0);
        return size ? std::optional(tag) : std::nullopt;
    }
    if (inner.starts_with("quad ")) {
        tag.kind = Tag::Kind::Quad;
        const auto size = QuadSize(inner.substr(5));
        tag.numbers = size.value_or(Vec2());
        tag.paired = true;  // this tag needs no closing tag
        return size ? std::optional(tag) : std::nullopt;
    }
    return {};
}

// Returns all tags. A tag whose opening or closing partner is missing is not `paired`, and shows as written.
std::vector<Tag> ReadTags(std::string_view source) {
    std::vector<Tag> tags;
    // Positions in `tags` of the opening tags still waiting for a partner. Pointers would break
    // when `tags` grows.
    std::vector<std::size_t> open;
    for (std::size_t at = source.find('<'); at != source.npos; at = source.find('<', at)) {
        const auto tag = ReadTag(source, at);
        if (!tag) {
            // Goes on just one byte further, so that a tag starting inside the rejected piece is
            // still found.
            ++at;
            continue;
        }
        at = tag->end;
        tags.push_back(*tag);
        if (tag->closes) {
            // Only the innermost open tag can be closed, so pairs never cross. In the order b,
            // color, /b, /color, just the two colour tags are paired, and both bold tags show as
            // text.
            if (!open.empty() && tags[open.back()].kind == tag->kind) {
                tags[open.back()].paired = tags.back().paired = true;
                open.pop_back();
            }
        } else if (tag->kind != Tag::Kind::Quad) {
            open.push_back(tags.size() - 1);
        }
    }
    return tags;
}

}  // namespace

void MarkedText::Read(std::string_view source, Markup markup, bool upper) {
    toUpper = upper;
    text.clear();
    runs.clear();
    // There is at least one run from here on, which Begin, AddGap and ReadMarked rely on when they
    // look at the last one.
    runs.push_back({});
    if (markup == Markup::Full && source.find('<') != source.npos)
        return ReadMarked(source);
    // The limit is checked before each character, so one that takes two units can end one unit
    // beyond it.
    for (std::size_t at = 0; at < source.size() && text.size() < longest;)
        Add(NextCharacter(source, at));
}

void MarkedText::Add(char32_t character) {
    // Its capital form is two letters, which a mapping from one character to one character can't
    // give.
    constexpr char32_t sharpS = U'ß';
    if (toUpper && character == sharpS)
        text += u"SS";
    else
        Append(text, toUpper ? UpperCase(character) : character);
}

void MarkedText::Begin(const Look& look) {
    // A run without text is replaced, so no two runs begin at the same place. For a colour tag
    // directly followed by a bold one, a single run is left, with both changes.
    if (runs.back().begin == text.size())
        runs.pop_back();
    runs.push_back({text.size(), look});
}

void MarkedText::AddGap(Vec2 size) {
    // A copy, because Begin may remove the run it comes from.
    const Look around = runs.back().look;
    Look gap = around;
    gap.gap = size;
    gap.isGap = true;
    Begin(gap);
    // The gap takes up one unit of text, in a run of its own; the look around it then continues in
    // a new run.
    text += gapSign;
    Begin(around);
}

void MarkedText::ReadMarked(std::string_view source) {
    const std::vector<Tag> tags = ReadTags(source);
    std::vector<Look> outer;
    auto tag = tags.begin();
    for (std::size_t at = 0; at < source.size() && text.size() < longest;) {
        // Passes over tags already handled and those without a partner. The latter are then copied
        // character by character.
        while (tag != tags.end() && (tag->begin < at || !tag->paired))
            ++tag;
        if (tag == tags.end() || tag->begin != at) {
            const char32_t character = NextCharacter(source, at);
            Add(character);
            if (character == U'<' && source.substr(at).starts_with(escape))
                at += escape.size();
            continue;
        }
        at = tag->end;
        if (tag->kind == Tag::Kind::Quad) {
            AddGap(tag->numbers);
        } else if (tag->closes) {
            // `outer` can't be empty here: pairs are properly nested, and each opening tag has put
            // the look before it on this stack. Restoring that look undoes exactly one tag.
            Begin(outer.back());
            outer.pop_back();
        } else {
            Look look = runs.back().look;
            outer.push_back(look);
            if (tag->kind == Tag::Kind::Color)
                look.color = tag->color;
            else if (tag->kind == Tag::Kind::Size)
                look.size = tag->numbers.x;
            else
                look.bold = true;
            Begin(look);
        }
    }
}

std::string Unmarked(std::string text) {
    std::string safe;
    safe.reserve(text.size());
    for (const char c : text) {
        safe += c;
        // With the invisible character behind the bracket, ReadTag no longer recognizes a name
        // there. ReadMarked drops it again, so the text looks unchanged.
        if (c == '<')
            safe += escape;
    }
    return safe;
}

}  // namespace engine
