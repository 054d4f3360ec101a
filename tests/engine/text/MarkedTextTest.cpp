/*
 * Checks how MarkedText::Read splits a source into plain UTF-16 text and runs, each with a
 * beginning and a look. Shown turns both back into one readable string, so that a case can state
 * text and looks together. Tags that can't be applied must stay in the text as written, and a text
 * from elsewhere that went through Unmarked must not act as markup.
 */
#include <gtest/gtest.h>

#include "engine/language/Characters.h"
#include "engine/text/MarkedText.h"

namespace engine {
namespace {

// Writes a text with the look of each run before it: "a[b]b[]c" is "abc" with a bold b.
std::string Shown(std::string_view source, Markup markup) {
    MarkedText marked;
    marked.Read(source, markup);
    std::string shown;
    for (std::size_t i = 0; i < marked.runs.size(); ++i) {
        const auto& [begin, look] = marked.runs[i];
        // A run stores only its beginning; it ends where the next one begins or with the text.
        const std::size_t end = i + 1 < marked.runs.size() ? marked.runs[i + 1].begin : marked.text.size();
        // Tags that follow each other directly can leave runs without letters, which would only
        // add empty brackets.
        if (begin == end)
            continue;
        std::string how;
        if (look.bold)
            how += "b";
        if (look.size > 0)
            how += "s" + std::to_string(static_cast<int>(look.size));
        if (look.color != Color())
            how += look.color == Color{1, 0, 0, 1} ? "red" : look.color.a == 0 ? "clear" : "colour";
        if (look.isGap)
            how += "gap" + std::to_string(static_cast<int>(look.gap.x * 10)) + "x" +
                   std::to_string(static_cast<int>(look.gap.y * 10));
        // A first run without a look gets no brackets, so plain text comes out unchanged. Later
        // runs always get them: "[]" tells that the look has ended.
        if (i > 0 || !how.empty())
            shown += "[" + how + "]";
        shown += look.isGap ? "" : ToUtf8(marked.text.substr(begin, end - begin));
    }
    return shown;
}

TEST(MarkedTextTest, ReadsWhatItKnowsAndShowsTheRestAsWritten) {
    constexpr std::string_view gap = "<color=#00000000><quad width=0.5 height=0.5></color>";
    // A tag counts only if its values are valid and its partner closes it in the right order. In
    // the crossed case </b> comes while the colour is still open, so both b tags stay as text and
    // the colour applies to "crossed</b>". A quad of 2 by 0.5 is written in tenths, as gap20x5.
    const struct {
        std::string source;
        Markup markup;
        std::string shown;
    } cases[] = {
        {"a<b>b</b>c", Markup::Full, "a[b]b[]c"},
        {"<color=#FF0000>a<size=40>b<b>c</b></size></color>d", Markup::Full, "[red]a[s40red]b[bs40red]c[]d"},
        {"<color=#ff0000ff>a</color>", Markup::Full, "[red]a"},
        {"x<quad width=2 height=0.5>y", Markup::Full, "x[gap20x5][]y"},
        {"<b>never closed", Markup::Full, "<b>never closed"},
        {"</b>never opened", Markup::Full, "</b>never opened"},
        {"<b><color=#FF0000>crossed</b></color>", Markup::Full, "<b>[red]crossed</b>"},
        {"<i>a</i> <color=red>b</color> <size=-1> <size=1e9> 1<2>0 <", Markup::Full,
         "<i>a</i> <color=red>b</color> <size=-1> <size=1e9> 1<2>0 <"},
        {"<color=#-10000>a</color>", Markup::Full, "<color=#-10000>a</color>"},
        {"a<b>b</b>" + std::string(gap), Markup::None, "a<b>b</b>" + std::string(gap)},
    };
    for (const auto& c : cases)
        EXPECT_EQ(Shown(c.source, c.markup), c.shown) << c.source;
}

TEST(MarkedTextTest, APlayersNameCannotSteerTheTextAroundIt) {
    // The name must show exactly as it was typed, with its faulty bytes converted as ToUtf16 does
    // it, and the tags around it must still work: red ends after the name and the "!" is bold.
    for (const std::string name : {"<b>Bob</b>", "</color>", "<\u2060b>", "<<b>", "Bob\xF0\x9F<b>", "a < b"})
        EXPECT_EQ(Shown("<color=#FF0000>" + Unmarked(name) + "</color><b>!</b>", Markup::Full),
                  "[red]" + ToUtf8(ToUtf16(name)) + "[b]!");
}

TEST(MarkedTextTest, UpperCaseLeavesTheMarkupAlone) {
    MarkedText marked;
    marked.Read("<b>Straße</b> и й", Markup::Full, true);
    // The text grows from six letters to seven, as ß becomes SS, while <b> is still read as a tag.
    EXPECT_EQ(marked.text, u"STRASSE И Й");
}

TEST(MarkedTextTest, HugeTextsAreReadQuicklyAndCut) {
    std::string nested;
    for (int i = 0; i < 200000; ++i)
        nested += i < 100000 ? "<b>" : "</b>";
    MarkedText marked;
    // The x follows 700,000 bytes of tags nested 100,000 deep. Searching the rest of the text for
    // the partner of each tag would take billions of steps.
    marked.Read(nested + "x", Markup::Full);
    EXPECT_EQ(marked.text, u"x");
    marked.Read(std::string(5000000, '<'), Markup::Full);
    EXPECT_EQ(marked.text.size(), MarkedText::longest);
}

}  // namespace
}  // namespace engine
