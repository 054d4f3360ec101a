/*
 * Checks that letters drawn from the shared glyph pages look right and that a drawn text keeps its
 * texture when the pages move on. A text goes through LayOut, and GlyphPages::Draw turns the
 * layout into meshes. The first test paints these meshes and compares the picture with a kept one;
 * the second looks at the meshes alone.
 */
#include <gtest/gtest.h>

#include "engine/picture/Painter.h"
#include "engine/picture/Renderer.h"
#include "engine/picture/Texture.h"
#include "engine/text/GlyphPages.h"
#include "tests/folder/TestRun.h"
#include "tests/pictures/KeptPicture.h"

namespace engine {
namespace {

class GlyphPagesTest : public testing::Test {
protected:
    // The layout's y axis points up and the painter's down, so the meshes are placed from the
    // lower edge of their space with y negated. With corner.y 120, space.y 30 and scale 2, that
    // edge lies at 180.
    void Write(Painter& painter, std::string_view text, const TextStyle& style, Vec2 corner, Vec2 space, Color color,
               float scale = 1) {
        std::vector<Mesh> meshes;
        GlyphPages::Get().Draw(LayOut(text, style, space), style, color, {}, scale, meshes);
        const float bottom = corner.y + space.y * scale;
        for (const Mesh& mesh : meshes)
            painter.Draw(mesh, nullptr, {{corner.x, bottom}, {scale, 0}, {0, -scale}});
    }

    TestRun run{"content"};
};

TEST_F(GlyphPagesTest, LettersAreCrispAndOutlined) {
    Renderer renderer(480, 270);
    Painter painter(renderer);
    painter.Clear({0.29f, 0.24f, 0.43f, 1});
    const Color white, gold{1, 0.88f, 0.48f, 1}, ink{0.17f, 0.12f, 0.24f, 1};
    TextStyle style;
    style.size = 18;
    style.markup = Markup::Full;
    Write(painter, "Your <color=#A4E765>archers</color> guard <b>3 towers</b>.\nЗамок стоит 1 200 ₽ ★",
          style, {10, 6}, {460, 60}, white);
    style = {.font = "title", .size = 36, .align = Align::Center, .outline = 4, .drop = 3.6f, .outlineColor = ink};
    Write(painter, "Victory AVATAR", style, {10, 60}, {460, 60}, gold);
    // The outline stays a ninth of the size: 4 at 36, 20 / 9 at 20.
    style.size = 20, style.outline = 20 / 9.0f, style.drop = 0;
    Write(painter, "Twice as many pixels", style, {10, 120}, {230, 30}, white, 2);
    style = {.size = 15, .align = Align::Right};
    Write(painter, "שלום, זה 12 מגדלים\nالسلام عليكم", style, {10, 190}, {460, 70}, white);
    painter.Flush();
    EXPECT_TRUE(tests::LooksLike(renderer.Read(), "tests/engine/text/letters.png"));
}

TEST_F(GlyphPagesTest, TextsKeepTheirLettersWhenANewPageBegins) {
    TextStyle style;
    std::vector<Mesh> first, again;
    const TextLayout layout = LayOut("Gold", style, {});
    GlyphPages::Get().Draw(layout, style, {}, {}, 1, first);
    ASSERT_EQ(first.size(), 1);
    const std::vector<Vertex> before = first[0].corners;

    const TextLayout many = LayOut("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz", style, {});
    // Forty scales from 2 to 9.8 ask for 52 letters each, which uses up the page. The meshes in
    // out end with each round, so they keep no texture alive.
    for (int i = 0; i < 40; ++i) {
        std::vector<Mesh> out;
        GlyphPages::Get().Draw(many, style, {}, {}, 2 + 0.2f * static_cast<float>(i), out);
    }
    // The meshes in first still hold the old texture, so a new one can't reuse its address and
    // comparing the pointers means something.
    GlyphPages::Get().Draw(layout, style, {}, {}, 1, again);
    EXPECT_NE(again[0].texture, first[0].texture);
    EXPECT_LT(first[0].texture.use_count(), 4) << "the old page goes with the last text that shows it";
}

}  // namespace
}  // namespace engine
