/*
 * Checks where LayOut puts letters, pictures and line breaks, and what it does with space that is
 * too small or makes no sense. Widths are measured with LayOut itself instead of being written
 * down, so the expectations don't depend on the font's exact numbers. Most tests read the result
 * through its boxes, which follow the order of the text, while the glyphs are what gets drawn. The
 * two counts differ for emoji, ligatures, gaps and dots.
 */
#include <cmath>
#include <gtest/gtest.h>
#include <limits>

#include "engine/language/Characters.h"
#include "engine/text/TextLayout.h"
#include "tests/folder/TestRun.h"

namespace engine {
namespace {

class LayOutTest : public testing::Test {
protected:
    // An empty space sets no limit, so this is the width of the text without any wrapping.
    static float Width(std::string_view text, const TextStyle& style = {}) { return LayOut(text, style, {}).size.x; }

    // The text without spaces, with a "|" wherever a new line begins, according to the layout's boxes.
    static std::string Lines(std::string_view text, const TextLayout& layout) {
        // Walks through the text and the boxes side by side. Spaces and line breaks have no box,
        // so they are skipped without moving on in the boxes; otherwise all later letters would be
        // matched with the wrong box.
        std::string lines;
        std::size_t box = 0;
        float line = 0;
        for (std::size_t at = 0; at < text.size();) {
            const std::size_t begin = at;
            const char32_t character = NextCharacter(text, at);
            const std::string_view bytes = text.substr(begin, at - begin);
            if (character == U' ' || character == U'\u00A0' || character == U'\n')
                continue;
            // A text that was cut has fewer boxes than letters, so the result ends where the shown
            // part ends.
            if (box == layout.boxes.size())
                break;
            // Corner 0 is the lower left one and y points up, so a bottom that drops by more than
            // 1 means a new line. An empty line in between adds no second "|", since only the drop
            // is seen.
            const float bottom = layout.boxes[box][0].y;
            if (box > 0 && bottom < line - 1)
                lines += '|';
            line = bottom;
            lines += bytes;
            // Boxes are counted in UTF-16 units, so a character beyond U+FFFF has two.
            box += character > 0xFFFF ? 2 : 1;
        }
        return lines;
    }

    TestRun run{"content"};
};

// Each emoji is one picture, however many characters it consists of. Characters that are no emoji stay letters.
TEST_F(LayOutTest, EmojiArePicturesAmongTheLetters) {
    const float one = Width("\U0001F600");
    // A skin tone, a flag made of two letters, a variation selector, a keycap and a family held
    // together by joiners: each must come out as wide as a single emoji.
    for (const char* emoji : {"\U0001F44D\U0001F3FD", "\U0001F1E9\U0001F1EA", "\u2764\uFE0F", "1\uFE0F\u20E3",
                              "\U0001F468\u200D\U0001F469\u200D\U0001F467"}) {
        const TextLayout layout = LayOut(std::string("a") + emoji + "b", {}, {});
        EXPECT_FLOAT_EQ(layout.size.x, Width("a") + one + Width("b")) << emoji;
        EXPECT_EQ(layout.glyphs.size(), 3u) << emoji;
        // There is a box for each UTF-16 unit although the emoji is one glyph. The family has 2 +
        // 1 + 2 + 1 + 2 = 8 units, so with a and b there are 10 boxes but 3 glyphs.
        EXPECT_EQ(layout.boxes.size(), static_cast<std::size_t>(Utf16Length(emoji)) + 2) << emoji;
    }
    EXPECT_FLOAT_EQ(Width("\U0001F1E9\U0001F1EA\U0001F1EB\U0001F1F7"), 2 * one) << "two flags";
    for (const char* letters : {"\u2764\uFE0E", "12", "\u00A9"})
        for (const TextLayout::Glyph& glyph : LayOut(letters, {}, {}).glyphs)
            EXPECT_NE(glyph.face, nullptr) << letters;
}

TEST_F(LayOutTest, BreaksLinesWhereReadersExpectIt) {
    // The width of fits becomes the width of the space. "Upgrade your cast" is too narrow for
    // "castle", so the whole word moves down, while "Donaudampfschiff" fits on no line and is
    // broken inside. An empty fits gives the width 0, which means no limit and not a break after
    // each letter.
    const struct {
        std::string_view text, fits, lines;
    } cases[] = {
        {"Upgrade your castle now", "Upgrade your cast", "Upgradeyour|castlenow"},
        {"Upgrade your castle", "Upgrade your castle", "Upgradeyourcastle"},
        {"Улучшите замок сейчас", "Улучшите замок", "Улучшитезамок|сейчас"},
        {"one  \n two\n\nthree", "wide enough for it all", "one|two|three"},
        {"Donaudampfschiff ahoi", "Donaudampf", "Donaudampf|schiffahoi"},
        {"1\u00A0234\u00A0567 gold", "1\u00A0234\u00A0567", "1234567|gold"},
        {"城を守れ。敵が来る", "城を守れ", "城を守|れ。敵が|来る"},  // a line must not begin with a full stop
        {"well-known", "well-kn", "well-|known"},
        {"ab", "", "ab"},
    };
    for (const auto& c : cases) {
        const TextLayout layout = LayOut(c.text, {}, {Width(c.fits), 0});
        EXPECT_EQ(Lines(c.text, layout), c.lines);
        // The count covers the whole text in UTF-16 units, including the spaces and line breaks
        // that have no box.
        EXPECT_EQ(layout.characters, Utf16Length(c.text)) << c.text;
    }
}

TEST_F(LayOutTest, BreaksAlikeOnEveryScreen) {
    constexpr std::string_view text = "The enemy's wizard has frozen three of your towers; hurry, and light the fires!";
    // Letters and space grow together, so the space is always ten times as wide as the letter
    // size, from 10 and 100 up to about 77 and 766. Rounding the letters' widths to whole pixels
    // could move a break at some of these sizes.
    for (float scale = 0.5f; scale < 4; scale += 0.37f) {
        TextStyle style;
        style.size = 20 * scale;
        const TextLayout layout = LayOut(text, style, {200 * scale, 0});
        EXPECT_EQ(Lines(text, layout), "Theenemy'swizard|hasfrozenthreeof|yourtowers;hurry,|andlightthefires!")
            << scale;
    }
}

TEST_F(LayOutTest, AlignsInItsSpace) {
    const TextLayout alone = LayOut("Gold", {}, {});
    // The room that is left beside and above the text. Each alignment shifts the text by its share
    // of it; as y points up, a share of 1 moves it to the top and 0 leaves it at the bottom.
    const Vec2 free = Vec2{300, 200} - alone.size;
    const struct {
        Align align;
        Vec2 share;
    } cases[] = {{Align::UpperLeft, {0, 1}},    {Align::Upper, {0.5f, 1}},  {Align::Right, {1, 0.5f}},
                 {Align::Center, {0.5f, 0.5f}}, {Align::LowerLeft, {0, 0}}, {Align::LowerRight, {1, 0}}};
    for (const auto& c : cases) {
        TextStyle style;
        style.align = c.align;
        const TextLayout layout = LayOut("Gold", style, {300, 200});
        EXPECT_NEAR(layout.boxes[0][0].x - alone.boxes[0][0].x, free.x * c.share.x, 0.01f);
        EXPECT_NEAR(layout.boxes[0][0].y - alone.boxes[0][0].y, free.y * c.share.y, 0.01f);
    }
}

TEST_F(LayOutTest, TakesWhatFits) {
    constexpr std::string_view text = "Defend the gate until help arrives";
    const float lineHeight = LayOut("x", {}, {}).size.y;
    // The height is given in lines. With 2.5 lines the half line isn't shown, yet with 0.5 the
    // first line still is, so a cut text never vanishes here. Overflow::Show ignores the height
    // and keeps all three lines in the space of one.
    const struct {
        const char* when;
        Overflow overflow;
        bool wrap;
        float lines;
        std::string_view shown;
        bool dots;
    } cases[] = {
        {"everything", Overflow::Show, true, 1, "Defendthe|gateuntilhelp|arrives", false},
        {"two lines", Overflow::Cut, true, 2.5f, "Defendthe|gateuntilhelp", false},
        {"two lines and dots", Overflow::Dots, true, 2, "Defendthe|gateuntilhel", true},
        {"a box that is too low", Overflow::Cut, true, 0.5f, "Defendthe", false},
        {"one line", Overflow::Cut, false, 1, "Defendthegat", false},
        {"one line and dots", Overflow::Dots, false, 1, "Defendtheg", true},
        {"all of it, without dots", Overflow::Dots, true, 3, "Defendthe|gateuntilhelp|arrives", false},
    };
    // Slightly too narrow for "Defend the gate": with wrapping "gate" moves to the next line,
    // without it the line ends after "gat", or after "g" if the dots need room too.
    const float width = Width("Defend the gat.");
    for (const auto& c : cases) {
        TextStyle style;
        style.overflow = c.overflow;
        style.wrap = c.wrap;
        const TextLayout layout = LayOut(text, style, {width, c.lines * lineHeight});
        EXPECT_EQ(Lines(text, layout), c.shown) << c.when;
        // The dots are a single glyph without a box, so they add exactly one to the glyphs.
        EXPECT_EQ(layout.glyphs.size(), layout.boxes.size() + c.dots) << c.when;
        if (c.overflow != Overflow::Show) {
            EXPECT_LE(layout.size.x, width * 1.001f) << c.when;
            // The whole text has 34 characters and its shown form 31 with the two bars, so both
            // sides are true just for the cases in which something was cut.
            EXPECT_EQ(layout.characters < 34, c.shown.size() < 30) << c.when;
        }
    }
}

TEST_F(LayOutTest, ChoosesTheLargestSizeThatFits) {
    TextStyle style;
    style.autoSizeMin = 10;
    style.autoSizeMax = 60;
    const struct {
        std::string_view text;
        Vec2 space;
    } cases[] = {{"Victory", {150, 100}}, {"A long text that needs some lines", {150, 100}}, {"Go", {150, 30}}};
    // A size is the largest if it fits and the next whole size doesn't. That one fails by being
    // too high or, for "Victory", by taking a second line: the word has no space, so it must have
    // been broken.
    for (const auto& c : cases) {
        const TextLayout layout = LayOut(c.text, style, c.space);
        const float size = layout.glyphs[0].size;
        EXPECT_EQ(size, std::floor(size));
        EXPECT_LE(layout.size.x, c.space.x * 1.001f);
        EXPECT_LE(layout.size.y, c.space.y * 1.001f);
        TextStyle larger;
        larger.size = size + 1;
        const TextLayout next = LayOut(c.text, larger, c.space);
        const bool brokenWord = c.text == "Victory" && next.lines > 1;
        EXPECT_TRUE(next.size.y > c.space.y || brokenWord) << c.text << " at " << size;
    }
    // The limits win over the space: 10 is kept even where it can't fit, and 60 isn't exceeded
    // however much room there is.
    EXPECT_EQ(LayOut("A very long text", style, {5, 5}).glyphs[0].size, 10);
    EXPECT_EQ(LayOut("Go", style, {500, 500}).glyphs[0].size, 60);
}

TEST_F(LayOutTest, PicturesFindTheirPlacesAmongTheLetters) {
    constexpr std::string_view gap = "<color=#00000000><quad width=0.5 height=0.5></color>";
    TextStyle style;
    style.markup = Markup::Full;
    const float lineHeight = LayOut("x", {}, {}).size.y;
    const TextLayout layout = LayOut("a😀 " + std::string(gap) + "b", style, {});
    ASSERT_EQ(layout.boxes.size(), 5) << "a, both halves of the face, the gap, b";
    // Corners 0 and 3 are the left and right ends of the lower edge, so equal x values mean a box
    // without width. The picture's whole width belongs to the first half.
    EXPECT_EQ(layout.boxes[2][0].x, layout.boxes[2][3].x) << "the second half takes no place";
    const auto& place = layout.boxes[3];
    // The quad's numbers count in line heights: 0.5 is half a line in each direction.
    EXPECT_NEAR(place[3].x - place[0].x, lineHeight / 2, 0.01f);
    EXPECT_NEAR(place[1].y - place[0].y, lineHeight / 2, 0.01f);
    EXPECT_NEAR(place[3].x, layout.boxes[4][0].x, 0.01f);
    // The letters and the face are drawn; the gap only keeps its place free.
    EXPECT_EQ(layout.glyphs.size(), 3);
}

TEST_F(LayOutTest, RunsFromRightToLeftWhereTheScriptDoes) {
    // The numbers of the letters, in the order in which they appear, from left to right.
    const auto seen = [](std::string_view text, Vec2 space = {}) {
        const TextLayout layout = LayOut(text, {}, space);
        std::vector<std::pair<float, std::size_t>> places;
        // Boxes without width are left out. The key sorts by line first: a line that lies 30 lower
        // adds 30000 to x, more than any x in these short texts. Each number becomes one digit, so
        // a text may have at most ten boxes.
        for (std::size_t i = 0; i < layout.boxes.size(); ++i)
            if (layout.boxes[i][0].x < layout.boxes[i][3].x)
                places.emplace_back(layout.boxes[i][0].x - layout.boxes[i][0].y * 1000, i);
        std::sort(places.begin(), places.end());
        std::string order;
        for (const auto& [x, i] : places)
            order += static_cast<char>('0' + i);
        return order;
    };
    EXPECT_EQ(seen("abc"), "012");
    EXPECT_EQ(seen("שלום"), "3210");
    // The Hebrew letters are 2 to 5 and appear as 5432, while the Latin words around them keep
    // their places. In the next text the number stands to the left of the word but is still read
    // as 12.
    EXPECT_EQ(seen("ab שלום cd"), "01543267");
    EXPECT_EQ(seen("שלום 12"), "453210");
    EXPECT_EQ(seen("של ום", {Width("של"), 0}), "1032") << "the first word stays in the first line";

    const TextLayout joined = LayOut("سلام", {}, {}), apart = LayOut("س ل ا م", {}, {});
    EXPECT_EQ(joined.boxes.size(), 4);
    EXPECT_EQ(joined.glyphs.size(), 3) << "lam and alef are one letter";
    EXPECT_NE(joined.glyphs[0].letter, apart.glyphs[0].letter) << "its beginning looks different";
    // Each pair of lam and alef gives its whole width to the lam, so the boxes 2 and 5 of the
    // alefs have none and are missing here.
    EXPECT_EQ(seen("سلام لا"), "4310");
    // "a a" minus "aa" is the width of one space. Letters that joined across the space would
    // change the sum.
    EXPECT_NEAR(Width("سلام لا"), Width("سلام") + Width("لا") + Width("a a") - Width("aa"), 0.1f) << "two words";
}

TEST_F(LayOutTest, SurvivesAnyText) {
    std::string everything;
    for (int i = 1; i < 256; ++i)
        everything += static_cast<char>(i);
    std::string marks = "a";
    for (int i = 0; i < 100000; ++i)
        marks += "\u0301";
    // Among these are bytes that start a character but never finish it, direction marks without
    // their ends, a letter with 100000 accents, a zero byte, which the given length keeps in the
    // string, and half of a surrogate pair, which UTF-8 doesn't allow.
    const std::string texts[] = {"",
                                 "\n",
                                 "   ",
                                 everything,
                                 std::string(1000000, 'x'),
                                 std::string(1000000, ' '),
                                 std::string(1000000, '\n'),
                                 std::string(1000000, '\xF0'),
                                 "\u202E\u2067a\u202Bb\u05D0\n\u2069",
                                 marks,
                                 std::string("a\0b", 3),
                                 "\xED\xA0\x80"};
    // Comparisons with NaN are false, so it slips through a check that only asks whether a value
    // is too small or too large.
    constexpr float none = std::numeric_limits<float>::quiet_NaN(), endless = std::numeric_limits<float>::infinity();
    for (const std::string& text : texts)
        for (const Vec2 space : {Vec2{}, Vec2{0.1f, 0.1f}, Vec2{300, 200}, Vec2{none, -5}, Vec2{endless, endless}})
            for (const float size : {28.0f, 0.0f, -1.0f, none, endless})
                for (const Overflow overflow : {Overflow::Show, Overflow::Dots}) {
                    TextStyle style;
                    style.size = size;
                    style.overflow = overflow;
                    style.markup = Markup::Full;
                    // Choosing a size is tried along with the size 0. In all, 12 texts, 5 spaces,
                    // 5 sizes and 2 ways to overflow make 600 layouts.
                    style.autoSizeMax = size == 0 ? 50 : 0;
                    const TextLayout layout = LayOut(text, style, space);
                    EXPECT_TRUE(std::isfinite(layout.size.x) && std::isfinite(layout.size.y));
                    // A million letters must not become a million glyphs, even with
                    // Overflow::Show.
                    EXPECT_LE(layout.glyphs.size(), 16385);
                }
    // The literal is split because "b" is a hex digit and would otherwise become part of the
    // escape before it.
    const TextLayout faulty = LayOut(
                         "a\xFF"
                         "b",
                         {}, {}),
                     sign = LayOut(
                         "a\uFFFD"
                         "b",
                         {}, {});
    EXPECT_EQ(faulty.size, sign.size) << "a faulty byte shows as a replacement sign";
    // No text has no line, but a line break at the end opens a second, empty one.
    EXPECT_EQ(LayOut("", {}, {}).lines, 0);
    EXPECT_EQ(LayOut("a\n", {}, {}).lines, 2);
}

}  // namespace
}  // namespace engine
