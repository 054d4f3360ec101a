/*
 * Lays out small trees of widgets by hand, runs frames and compares the resulting rectangles with
 * places worked out beforehand. The tables cover one container at a time: lines, grids and
 * elements that keep their proportions. The other tests combine containers with fitters and texts,
 * where one size depends on another and all must be settled within one frame. Sizes are valid only
 * after Frames has run, so a test that changes a text or a size runs a frame before it looks
 * again.
 */
#include <cmath>
#include <gtest/gtest.h>
#include <vector>

#include "engine/canvas/AspectFitter.h"
#include "engine/canvas/GridLayout.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/LayoutItem.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/SizeFitter.h"
#include "engine/canvas/Text.h"
#include "engine/core/Clock.h"
#include "tests/engine/canvas/TestCanvas.h"

namespace engine {
namespace {

// The rectangle relative to the parent's upper left corner, y down, as people read a screen.
Box Within(const UiRect& rect, const UiRect& parent) {
    // Corner 1 is the upper left one. Its y grows upwards in the engine, so the sign is turned: a
    // child 50 below the parent's top gets y = 50.
    const Vec2 from = rect.Corners()[1] - parent.Corners()[1];
    return {{from.x, -from.y}, rect.Size()};
}

// A line first gives each child its least width, then moves all of them towards the preferred
// width, and hands out what is left by the flexible shares. With 110 units and a gap of 10, the
// children share 100. Their least widths make 50 and their preferred ones 150, so each gets half
// of its own difference: 20 + 40 = 60 and 30 + 10 = 40. With only 30 units they keep their least
// widths and stick out of the line.
TEST(LineLayoutTest, SharesOutTheWidth) {
    struct Wish {
        float min, preferred, flexible;
    };
    struct Place {
        float x, width;
    };
    // Flexible shares count only for the rest: of 460 units, 10 are the gap and 150 are preferred,
    // so 300 remain. Shares of 2 and 1 turn them into 200 and 100, which gives widths of 300 and
    // 150. Spreading gives each child the same 150 instead, whatever its share.
    const struct {
        const char* when;
        float width;
        std::vector<Wish> wishes;
        void (*set)(LineLayout&);
        std::vector<Place> expected;
    } cases[] = {
        {"what they like best", 400, {{20, 100, 0}, {20, 50, 0}}, nullptr, {{0, 100}, {110, 50}}},
        {"in the middle",
         400,
         {{20, 100, 0}, {20, 50, 0}},
         [](LineLayout& l) { l.align = Align::Center; },
         {{120, 100}, {230, 50}}},
        {"half-way to the least", 110, {{20, 100, 0}, {30, 50, 0}}, nullptr, {{0, 60}, {70, 40}}},
        {"less than the least", 30, {{20, 100, 0}, {30, 50, 0}}, nullptr, {{0, 20}, {30, 30}}},
        {"the rest to the flexible one", 400, {{0, 100, 0}, {0, 50, 1}}, nullptr, {{0, 100}, {110, 290}}},
        {"the rest by thirds", 460, {{0, 100, 2}, {0, 50, 1}}, nullptr, {{0, 300}, {310, 150}}},
        {"spread equally",
         460,
         {{0, 100, 0}, {0, 50, 0}},
         [](LineLayout& l) { l.spreadWidth = true; },
         {{0, 250}, {260, 200}}},
        {"backwards, with padding",
         400,
         {{0, 100, 0}, {0, 50, 0}},
         [](LineLayout& l) {
             // Only the order of places turns round, not the side where the line begins: the
             // second child stands at the padding of 5, and the first one follows at 5 + 50 + 10 =
             // 65.
             l.reverse = true;
             l.padding.left = 5;
         },
         {{65, 100}, {5, 50}}},
        {"their own sizes",
         400,
         {{0, 100, 0}, {0, 50, 0}},
         [](LineLayout& l) {
             // Now the wishes don't matter, and both items keep the 50 units they were created
             // with. Together with the gap they take 110, so at the right side they begin at 400 -
             // 110 = 290.
             l.sizeWidth = false;
             l.align = Align::UpperRight;
         },
         {{290, 50}, {350, 50}}},
    };
    for (const auto& c : cases) {
        TestCanvas ui;
        auto* line = ui.Add<LineLayout>("Line", {c.width, 100});
        line->spacing = 10;
        // Cases without a function of their own use the line's default settings, apart from the
        // gap.
        if (c.set)
            c.set(*line);
        std::vector<UiRect*> children;
        for (const Wish& wish : c.wishes) {
            // The width of 50 differs from the wishes in the first child, so a line that forgets
            // to set widths would be noticed.
            auto* item = ui.Add<LayoutItem>("Item", {50, 50}, {}, line->Owner());
            item->minWidth = wish.min;
            item->preferredWidth = wish.preferred;
            item->flexibleWidth = wish.flexible;
            children.push_back(item->Rect());
        }
        ui.stage.Frames();
        for (std::size_t i = 0; i < children.size(); ++i) {
            const Box box = Within(*children[i], *line->Rect());
            EXPECT_NEAR(box.min.x, c.expected[i].x, 0.01f) << c.when << ", item " << i;
            EXPECT_NEAR(box.size.x, c.expected[i].width, 0.01f) << c.when << ", item " << i;
        }
    }
}

// The content is as wide as its children need, but never narrower than the window. While there is
// room to spare, the alignment centres the child: (400 - 100) / 2 = 150, and 250 when the window
// grows to 600. Ten children need 1000 units, more than the window has, so nothing is left to
// centre and the first one stands at 0.
TEST(SizeFitterTest, AShortListStandsInTheMiddleAndALongOneBeginsAtItsStart) {
    TestCanvas ui;
    UiRect* window = ui.AddRect("View", {400, 100});
    auto* list = ui.Add<LineLayout>("Content", {0, 100}, {}, window->Owner());
    list->align = Align::Center;
    list->sizeWidth = false;
    UiRect& content = *list->Rect();
    // Anchors and pivot at the left edge make the content grow to the right only. With a pivot in
    // the middle, a long list would stick out on both sides and its first child would not stand at
    // 0.
    content.anchorMin = content.anchorMax = content.pivot = {0, 0.5f};
    auto* fitter = list->Owner()->Add<SizeFitter>();
    fitter->width = SizeFitter::Fit::Preferred;
    fitter->fillsParent = true;
    const UiRect* first = ui.AddRect("First", {100, 50}, {}, list->Owner());
    ui.stage.Frames();
    EXPECT_EQ(Within(*first, *window).min.x, 150);
    window->sizeDelta.x = 600;
    ui.stage.Frames();
    EXPECT_EQ(Within(*first, *window).min.x, 250) << "another screen";
    for (int i = 0; i < 9; ++i)
        ui.AddRect("More", {100, 50}, {}, list->Owner());
    ui.stage.Frames();
    EXPECT_EQ(Within(*first, *window).min.x, 0);
    EXPECT_EQ(content.Size().x, 1000);
}

// A grid first finds the number of columns and rows, then aligns the whole block, and at last
// fills it from the chosen corner. In a width of 200, three cells with gaps take 170 and a fourth
// would need 230, so three fit. Downwards, four cells take 4 * 40 + 3 * 10 = 190 and fit as well.
TEST(GridLayoutTest, PutsCellsInLines) {
    using Corner = GridLayout::Corner;
    using Rule = GridLayout::Rule;
    // Two columns and five cells make a block of 110 x 140. In the middle it begins at (200 - 110)
    // / 2 = 45 and (200 - 140) / 2 = 30. From the lower right corner, the block stays where its
    // alignment puts it, and the first cell takes its last place, (60, 100).
    const struct {
        const char* when;
        Rule rule;
        int count;
        bool vertical;
        Corner corner;
        Align align;
        std::vector<Vec2> expected;  // places of five cells of 50 x 40 with gaps of 10, in an area of 200 x 200
    } cases[] = {
        {"as many as fit",
         Rule::Flexible,
         0,
         false,
         Corner::UpperLeft,
         Align::UpperLeft,
         {{0, 0}, {60, 0}, {120, 0}, {0, 50}, {60, 50}}},
        {"columns first",
         Rule::Flexible,
         0,
         true,
         Corner::UpperLeft,
         Align::UpperLeft,
         {{0, 0}, {0, 50}, {0, 100}, {0, 150}, {60, 0}}},
        {"two columns",
         Rule::Columns,
         2,
         false,
         Corner::UpperLeft,
         Align::UpperLeft,
         {{0, 0}, {60, 0}, {0, 50}, {60, 50}, {0, 100}}},
        {"two rows",
         Rule::Rows,
         2,
         false,
         Corner::UpperLeft,
         Align::UpperLeft,
         {{0, 0}, {60, 0}, {120, 0}, {0, 50}, {60, 50}}},
        {"from the lower right",
         Rule::Columns,
         2,
         false,
         Corner::LowerRight,
         Align::UpperLeft,
         {{60, 100}, {0, 100}, {60, 50}, {0, 50}, {60, 0}}},
        {"the block in the middle",
         Rule::Columns,
         2,
         false,
         Corner::UpperLeft,
         Align::Center,
         {{45, 30}, {105, 30}, {45, 80}, {105, 80}, {45, 130}}},
        {"no columns at all counts as one",
         Rule::Columns,
         0,
         false,
         Corner::UpperLeft,
         Align::UpperLeft,
         {{0, 0}, {0, 50}, {0, 100}, {0, 150}, {0, 200}}},
    };
    for (const auto& c : cases) {
        TestCanvas ui;
        auto* grid = ui.Add<GridLayout>("Grid", {200, 200});
        grid->cell = {50, 40};
        grid->spacing = {10, 10};
        grid->rule = c.rule;
        // A count of 0 must not lead to a division by zero or an empty grid. It gives one column,
        // whose fifth cell begins at 200, below the area.
        grid->count = c.count;
        grid->vertical = c.vertical;
        grid->corner = c.corner;
        grid->align = c.align;
        std::vector<UiRect*> children;
        // The cells are created without a size, so the size checked below can only come from the
        // grid.
        for (int i = 0; i < 5; ++i)
            children.push_back(ui.AddRect("Cell", {}, {}, grid->Owner()));
        ui.stage.Frames();
        for (std::size_t i = 0; i < children.size(); ++i) {
            const Box box = Within(*children[i], *grid->Rect());
            EXPECT_LT(Distance(box.min, c.expected[i]), 0.01f)
                << c.when << ", cell " << i << ": " << box.min.x << ", " << box.min.y;
            EXPECT_EQ(box.size, (Vec2{50, 40})) << c.when;
        }
    }
}

// A chat message in a list: the bubble is as high as its text needs at the given width, and the list grows with it.
TEST(LayoutTest, HeightsFollowTheWidthsInTheSameFrame) {
    // Widths go down the tree and heights come back up: the list gives each bubble 300 units, the
    // padding leaves 280 for the text, the text breaks into lines, and its height then decides
    // those of the bubble and the list. All of this must happen in one frame, or a new message
    // would first show with a wrong height.
    TestCanvas ui;
    auto* list = ui.Add<LineLayout>("List", {300, 10});
    list->vertical = true;
    list->spreadWidth = true;
    list->Owner()->Add<SizeFitter>()->height = SizeFitter::Fit::Preferred;
    std::vector<Text*> texts;
    for (int i = 0; i < 2; ++i) {
        auto* bubble = ui.Add<LineLayout>("Bubble", {10, 10}, {}, list->Owner());
        bubble->padding = {10, 10, 5, 5};
        texts.push_back(ui.Add<Text>("Text", {10, 10}, {}, bubble->Owner()));
    }
    texts[0]->text = "Hello";
    texts[1]->text = "A castle falls when nobody looks after its walls, says the old mason.";
    ui.stage.Frames();
    const float one = texts[0]->Rect()->Size().y, several = texts[1]->Rect()->Size().y;
    // The long text needs about four times the height of one line. The tolerance allows for a
    // height that is not an exact multiple, and the line count below is compared with the rounded
    // ratio.
    EXPECT_NEAR(several / one, 4, 0.6f);
    EXPECT_EQ(texts[1]->Rect()->Size().x, 280);
    EXPECT_EQ(texts[1]->Layout().lines, std::lround(several / one));
    // Each of the two bubbles adds a padding of 5 above and 5 below its text, which makes the 20.
    EXPECT_NEAR(list->Rect()->Size().y, one + several + 20, 0.01f);

    // A bubble that is switched off takes no room, so its text and its padding both drop out of
    // the list's height.
    texts[0]->Owner()->Parent()->SetActive(false);
    float seen = 0;
    // The end of a frame comes after its layout phase and before drawing. Reading the height there
    // proves that the change arrives in the same frame and not in the next one.
    const Subscription end = ui.stage.app->Every(Phase::EndOfFrame, [&] { seen = list->Rect()->Size().y; });
    ui.stage.Frames();
    EXPECT_NEAR(seen, several + 10, 0.01f);

    texts[1]->text = "Short";
    ui.stage.Frames();
    EXPECT_NEAR(seen, one + 10, 0.01f);
}

// A price tag: the coin is as wide as it is high, and the price is as wide as its text. The row doesn't change their
// widths.
TEST(LayoutTest, ARowPlacesChildrenThatChooseTheirOwnSizes) {
    // The row has to place its children after they have found their widths. If it placed them
    // earlier, the coin and the plus would stand where the previous text ended. The loop therefore
    // makes the text longer and shorter again, and the last round changes the height as well.
    TestCanvas ui;
    auto* row = ui.Add<LineLayout>("Price", {400, 60});
    row->sizeWidth = false;
    auto* price = ui.Add<Text>("Text", {10, 10}, {}, row->Owner());
    price->Owner()->Add<SizeFitter>()->width = SizeFitter::Fit::Preferred;
    auto* coin = ui.Add<AspectFitter>("Coin", {10, 10}, {}, row->Owner());
    coin->mode = AspectFitter::Mode::HeightRules;
    // Makes the row stretch the coin to its full height. The fitter then takes the width from that
    // height, so in a row of 60 the coin is 60 x 60.
    coin->Owner()->Add<LayoutItem>()->flexibleHeight = 1;
    const UiRect* plus = ui.AddRect("Plus", {20, 20}, {}, row->Owner());
    for (const auto& [text, height] : {std::pair("5", 60.0f), std::pair("12,450", 60.0f), std::pair("7", 30.0f)}) {
        price->text = text;
        row->Rect()->sizeDelta.y = height;
        ui.stage.Frames();
        const float end = price->Preferred().x;
        EXPECT_NEAR(Within(*coin->Rect(), *row->Rect()).min.x, end, 0.01f) << text;
        EXPECT_EQ(coin->Rect()->Size(), (Vec2{height, height})) << text;
        EXPECT_NEAR(Within(*plus, *row->Rect()).min.x, end + height, 0.01f) << text;
    }
}

// Inside takes the largest size that fits into 400 x 100: a height of 100 allows a width of 200.
// Cover takes the smallest size that leaves no gap: a width of 400 needs a height of 200. The
// other two modes ignore the parent and start from the element's own 60 x 10, keeping the 60 or
// the 10.
TEST(LayoutTest, KeepsProportions) {
    using Mode = AspectFitter::Mode;
    const struct {
        Mode mode;
        Vec2 expected;  // in an area of 400 x 100; the width is twice the height
    } cases[] = {{Mode::Inside, {200, 100}},
                 {Mode::Cover, {400, 200}},
                 {Mode::WidthRules, {60, 30}},
                 {Mode::HeightRules, {20, 10}}};
    for (const auto& c : cases) {
        TestCanvas ui;
        const UiRect* parent = ui.AddRect("Parent", {400, 100});
        auto* fitter = ui.Add<AspectFitter>("Picture", {60, 10}, {}, parent->Owner());
        fitter->ratio = 2;
        fitter->mode = c.mode;
        ui.stage.Frames();
        EXPECT_EQ(fitter->Rect()->Size(), c.expected) << static_cast<int>(c.mode);
    }
}

}  // namespace
}  // namespace engine
