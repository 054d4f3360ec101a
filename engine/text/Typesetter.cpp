/*
 * Turns a text with markup into glyph positions and boxes. Set reads the markup, measures the text
 * as shares of the font size, breaks it into lines, cuts what doesn't fit and places the lines
 * from the top down. Because the measures don't depend on the size, automatic sizing can break the
 * same units again at each size it tries. The steps pass their results on through the members of
 * one object, so they must run in this order, and each call overwrites the state of the last.
 */
#include "engine/text/Typesetter.h"

#include <algorithm>
#include <cmath>
#include <unicode/uchar.h>
#include <unicode/utf16.h>

#include "engine/base/Singles.h"
#include "engine/text/Emoji.h"
#include "engine/text/FontFace.h"
#include "engine/text/Fonts.h"

namespace engine {

namespace {

constexpr float largestSize = 1000;
// Fills slots that draw nothing: gaps, and the later units of an emoji or surrogate pair. It is
// Hidden, not Blank, so such a unit still gets a box.
constexpr Font::Letter nothing{nullptr, 0, 0, Font::Letter::Kind::Hidden};
constexpr Font::Letter picture{nullptr, 0, Emoji::advance, Font::Letter::Kind::Drawn};

bool IsNewLine(char16_t unit) { return unit == u'\n' || unit == 0x2028 || unit == 0x2029; }

// Negative values become 0 too, and infinity becomes `most`, so the sums that follow stay finite.
float Sound(float value, float most) { return value > 0 ? std::min(value, most) : 0; }  // returns 0 for NaN

// Without this, rounding errors could keep a text from fitting into a space of its own size.
float WithTolerance(float length) { return length * 1.0001f + 0.01f; }

}  // namespace

TextLayout LayOut(std::string_view text, const TextStyle& style, Vec2 space) {
    return Typesetter::Get().Set(text, style, space);
}

Typesetter& Typesetter::Get() { return Singles::Now().Of<Typesetter>(); }

// If no text is left after the markup is read, the layout stays empty, with no lines. The later
// steps rely on this, since they look at the last character.
TextLayout Typesetter::Set(std::string_view source, const TextStyle& wanted, Vec2 room) {
    TextLayout layout;
    marked.Read(source, wanted.markup, wanted.upper);
    if (marked.text.empty())
        return layout;
    style = &wanted;
    // A negative or NaN side becomes 0, which means that there is no limit on that side.
    space = {Sound(room.x, 1e6f), Sound(room.y, 1e6f)};
    plain = &Fonts::Get().Find(wanted.font, false);
    bold = &Fonts::Get().Find(wanted.font, true);
    directions.Read(marked.text);
    breaks.Forget();
    Measure();
    // The search leaves the lines of its last trial behind, which may be of a size that didn't
    // fit, so they are broken once more at the chosen size.
    BreakIntoLines(style->autoSizeMax > 0 ? LargestFitting() : Sound(style->size, largestSize));
    if (style->overflow != Overflow::Show)
        Cut();
    Place(layout);
    return layout;
}

// Adds exactly one Unit for each UTF-16 unit, so that an index into `units` is also an index into
// `marked.text`. An advance of 0.5 is 14 canvas units wide at size 28.
void Typesetter::Measure() {
    const std::u16string& text = marked.text;
    Emoji& emojis = Emoji::Get();
    units.clear();
    for (std::size_t run = 0; run < marked.runs.size(); ++run) {
        const auto& [begin, look] = marked.runs[run];
        const std::size_t end = run + 1 < marked.runs.size() ? marked.runs[run + 1].begin : text.size();
        Font& font = look.bold ? *bold : *plain;
        const Font::Letter* last = nullptr;
        for (std::size_t i = begin; i < end;) {
            if (look.isGap) {
                // The gap's width is given in line heights: 2 with a line height of 1.2 is 2.4
                // times the font size.
                units.push_back({&nothing, look.gap.x * font.First().LineHeight(), 0});
                ++i;
                continue;
            }
            const std::size_t from = i;
            if (const Emoji::Found emoji = emojis.Find(text, from, end); emoji.length > 0) {
                units.push_back({&picture, picture.advance, 0, emoji.number});
                // An emoji of 4 units becomes one picture and three empty units, which keeps the
                // indices in step with the text.
                units.resize(units.size() + emoji.length - 1, {&nothing, 0, 0});
                i += emoji.length;
                last = nullptr;
                continue;
            }
            UChar32 character;
            U16_NEXT(text.data(), i, end, character);
            // Where the text runs left, an opening bracket must be drawn as its mirror image to
            // still face what it encloses.
            if (directions.IsMixed() && directions.RunsLeft(from))
                character = u_charMirror(character);
            const Font::Letter& letter = font.Find(static_cast<char32_t>(character));
            // Kerning changes the advance of the letter before, and applies only within one face.
            if (last && last->face == letter.face && letter.number != 0)
                units.back().advance += letter.face->Kerning(last->number, letter.number);
            units.push_back({&letter, letter.advance, 0});
            last = &letter;
            // The second half of a surrogate pair gets an empty unit. Kerning would now go to that
            // unit instead of the letter, so `last` is forgotten.
            if (i - from == 2) {
                units.push_back({&nothing, 0, 0});
                last = nullptr;
            }
        }
    }
}

// Searches by halves, which assumes that whatever fits at one size also fits at smaller ones. From
// 10 to 20 it tries 15, then 18 or 12. The middle is rounded up, because with 10 and 11 left,
// rounding down would try 10 forever. If nothing fits, the lower end is returned untested.
float Typesetter::LargestFitting() {
    int low = static_cast<int>(std::ceil(std::max(1.0f, Sound(style->autoSizeMin, largestSize))));
    int high = static_cast<int>(Sound(style->autoSizeMax, largestSize));
    while (low < high) {
        const int middle = (low + high + 1) / 2;
        if (Fits(static_cast<float>(middle)))
            low = middle;
        else
            high = middle - 1;
    }
    return static_cast<float>(low);
}

// Replaces `lines` as a side effect. A size that splits a word counts as too large, even if the
// resulting lines would fit.
bool Typesetter::Fits(float tried) {
    BreakIntoLines(tried);
    const auto tooWide = [&](const Line& line) { return line.width > WithTolerance(space.x); };
    return !brokeWord && (space.y == 0 || Height() <= WithTolerance(space.y)) &&
           (space.x == 0 || std::none_of(lines.begin(), lines.end(), tooWide));
}

void Typesetter::BreakIntoLines(float now) {
    size = now;
    // LookAt reads runs[lastRun] at once, and a value left from an earlier text could lie past the
    // end of the current runs.
    lastRun = 0;
    brokeWord = false;
    lines.clear();
    for (std::size_t begin = 0; begin < units.size(); begin = lines.back().end)
        lines.push_back(NextLine(begin));
    // A final line break opens one more line, which is empty. The loop can't make it, because no
    // units are left for it.
    if (IsNewLine(marked.text.back()))
        lines.push_back({units.size(), units.size(), units.size(), 0, size});
}

// Walks right from `begin`, noting each unit's x, until a line break, the edge or the end of the
// text. The line gets at least one unit, even one wider than the space, or else BreakIntoLines
// would not get on.
Typesetter::Line Typesetter::NextLine(std::size_t begin) {
    const float room = style->wrap && space.x > 0 ? WithTolerance(space.x) : 0;
    Line line{begin, begin, begin};
    float x = 0;
    for (std::size_t i = begin; i < units.size(); ++i) {
        const MarkedText::Look& look = LookAt(i);
        const float unitSize = SizeOf(look);
        if (IsNewLine(marked.text[i])) {
            line.end = i + 1;
            line.shown = i;
            line.width = x;
            line.size = std::max(line.size, unitSize);
            return line;
        }
        const float width = units[i].advance * unitSize;
        // A blank may stick out over the edge, so it doesn't cause a break itself; the next
        // visible unit does.
        if (room > 0 && x + width > room && i > begin && units[i].letter->kind != Font::Letter::Kind::Blank) {
            std::size_t end = breaks.LastBefore(marked.text, begin, i);
            if (end == begin) {  // a single word is longer than the line
                // Splits the word before the unit that sticks out, or earlier if that would part a
                // letter from its accent or a surrogate pair.
                for (end = i; end > begin + 1 && Clings(end);)
                    --end;
                brokeWord = true;
            }
            line.end = line.shown = end;
            // The x of the first unit after the break is the width of everything before it. Unit i
            // has no x in this line yet, but there `x` is that width.
            line.width = end == i ? x : units[end].x;
            // Blanks before the break belong to the line but don't count in its width, which would
            // shift centred text. For "one " at the start, `shown` goes from 4 to 3 and the width
            // becomes the x of the blank.
            while (line.shown > begin && units[line.shown - 1].letter->kind == Font::Letter::Kind::Blank)
                line.width = units[--line.shown].x;
            return line;
        }
        units[i].x = x;
        x += width;
        // A gap can make its line taller: with a gap.y of 2 at size 28, the line gets size 56.
        line.size = std::max(line.size, look.isGap ? unitSize * std::max(1.0f, look.gap.y) : unitSize);
    }
    line.end = line.shown = units.size();
    line.width = room > 0 ? std::min(x, space.x) : x;  // blanks at the line's end may stick out of the space
    return line;
}

// Walks from the run found last, in either direction, so asking for neighbouring places is cheap.
// The first run must begin at or before `place`, or `lastRun` would drop below 0.
const MarkedText::Look& Typesetter::LookAt(std::size_t place) {
    const auto& runs = marked.runs;
    while (runs[lastRun].begin > place)
        --lastRun;
    while (lastRun + 1 < runs.size() && runs[lastRun + 1].begin <= place)
        ++lastRun;
    return runs[lastRun].look;
}

// True if no line may begin with this character, because it belongs to the one before it.
bool Typesetter::Clings(std::size_t at) const {
    const char16_t unit = marked.text[at];
    return U16_IS_TRAIL(unit) || (U_GET_GC_MASK(unit) & U_GC_M_MASK) ||
           u_hasBinaryProperty(unit, UCHAR_VARIATION_SELECTOR);
}

float Typesetter::DotsWidth() const { return plain->Find(U'…').advance * size; }

// Line spacing doesn't stretch the first line. With size 20, line height 1.2 and spacing 1.5, it
// takes 24 and each later line of that size 36.
float Typesetter::Height(std::size_t line) const {
    return lines[line].size * plain->First().LineHeight() * (line == 0 ? 1 : Sound(style->lineSpacing, 100));
}

float Typesetter::Height() const {
    float height = 0;
    for (std::size_t i = 0; i < lines.size(); ++i)
        height += Height(i);
    return height;
}

void Typesetter::Cut() {
    const bool dots = style->overflow == Overflow::Dots;
    std::size_t fitting = 1;  // at least one line: a box that is a little too low still shows its text
    // With heights 24, 36 and 36 in a space 70 high, the sums are 60 and 96, so two lines remain.
    for (float height = Height(0); fitting < lines.size(); ++fitting)
        if ((height += Height(fitting)) > WithTolerance(space.y) && space.y > 0)
            break;
    const bool more = fitting < lines.size();
    lines.resize(fitting);
    for (Line& line : lines)
        if (space.x > 0 && line.width > WithTolerance(space.x))
            Shorten(line, dots);
    // The last remaining line may be narrow enough, but must still show that lines after it are
    // missing.
    if (more && dots && !lines.back().dots)
        Shorten(lines.back(), true);
}

// Takes units off the end until the rest fits, with the dots if wanted; this can leave no letters
// at all. It needs x in text order, so it must run before SortByDirection overwrites it.
void Typesetter::Shorten(Line& line, bool dots) {
    const float room = space.x == 0 ? 1e9f : WithTolerance(space.x) - (dots ? DotsWidth() : 0);
    const auto back = [&] { line.width = units[--line.shown].x; };
    while (line.shown > line.begin && line.width > room)
        back();
    // If the first unit cut off is an accent, the letter it belongs to goes too.
    while (line.shown > line.begin && line.shown < units.size() && Clings(line.shown))
        back();
    while (dots && line.shown > line.begin && units[line.shown - 1].letter->kind == Font::Letter::Kind::Blank)
        back();
    line.cut = true;
    line.dots = dots;
}

void Typesetter::Place(TextLayout& layout) {
    const float lineHeight = plain->First().LineHeight(), ascent = plain->First().Ascent();
    for (Line& line : lines) {
        // The dots must be in the widths before any line is aligned.
        if (line.dots)
            line.width += DotsWidth();
        layout.size.x = std::max(layout.size.x, line.width);
        layout.characters += static_cast<int>((line.cut ? line.shown : line.end) - line.begin);
    }
    layout.size.y = Height();
    layout.lines = static_cast<int>(lines.size());
    layout.boxes.reserve(units.size());
    layout.glyphs.reserve(units.size());

    // On a side without a limit, the text's own size serves as the space.
    const Vec2 room{space.x > 0 ? space.x : layout.size.x, space.y > 0 ? space.y : layout.size.y};
    float top = room.y - (room.y - layout.size.y) * ShareFromTop(style->align);
    for (std::size_t i = 0; i < lines.size(); ++i) {
        const Line& line = lines[i];
        const float height = Height(i);
        const float below = line.size * (lineHeight - ascent);
        // The base line lies above the line's bottom by the part below the ascent. With size 20,
        // line height 1.2, ascent 0.9 and top 100, it is at 100 - 24 + 6 = 82.
        Place(layout, line, {(room.x - line.width) * ShareFromLeft(style->align), top - height + below});
        top -= height;
    }
}

// Gives the shown units new x values in the order seen on screen. In a line that runs left, the
// dots stand at the left end, so the letters start after them.
void Typesetter::SortByDirection(const Line& line) {
    float x = line.dots && directions.LineRunsLeft(line.begin) ? DotsWidth() : 0;
    directions.FromTheLeft(line.begin, line.shown, [&](std::size_t i) {
        units[i].x = x;
        x += units[i].advance * SizeOf(LookAt(i));
    });
}

void Typesetter::Place(TextLayout& layout, const Line& line, Vec2 start) {
    if (directions.IsMixed())
        SortByDirection(line);
    const FontFace& face = plain->First();
    for (std::size_t i = line.begin; i < line.end; ++i) {
        const Unit& unit = units[i];
        const Font::Letter& letter = *unit.letter;
        if (letter.kind == Font::Letter::Kind::Blank)
            continue;
        if (i >= line.shown) {
            if (&line != &lines.back())
                // This unit isn't shown, but gets an empty box, so that the boxes after it keep their numbers.
                layout.boxes.push_back({});
            continue;
        }
        const MarkedText::Look& look = LookAt(i);
        const float unitSize = SizeOf(look);
        const Vec2 place = start + Vec2{unit.x, 0};
        float bottom = 0, height = 0;
        if (look.isGap) {
            height = look.gap.y * face.LineHeight() * unitSize;
        } else if (letter.kind == Font::Letter::Kind::Drawn) {
            // Each letter's box spans the full line height of the plain font, whatever the
            // letter's shape, so neighbours of one size have boxes of equal height.
            bottom = (face.Ascent() - face.LineHeight()) * unitSize;
            height = face.LineHeight() * unitSize;
            layout.glyphs.push_back(
                {letter.face, unit.emoji > 0 ? unit.emoji : letter.number, place, unitSize, look.color});
        }
        const float left = place.x, right = place.x + unit.advance * unitSize;
        const float low = place.y + bottom, high = low + height;
        layout.boxes.push_back({Vec2{left, low}, Vec2{left, high}, Vec2{right, high}, Vec2{right, low}});
    }
    if (line.dots) {
        const Font::Letter& dots = plain->Find(U'…');
        // The width already includes the dots, so taking them off gives the end of the letters.
        const float x = directions.IsMixed() && directions.LineRunsLeft(line.begin) ? 0 : line.width - DotsWidth();
        layout.glyphs.push_back({dots.face, dots.number, start + Vec2{x, 0}, size, Color()});
    }
}

}  // namespace engine
