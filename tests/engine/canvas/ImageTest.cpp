/*
 * Checks how an Image is drawn by reading single pixels from the finished picture. The fixture
 * writes two small vector drawings to a temporary folder, Show puts one of them in the middle of a
 * 400 x 200 canvas, and At runs a frame and then reads a colour. Because At itself runs a frame, a
 * change to the image is visible at the next call.
 */
#include <gtest/gtest.h>

#include "engine/canvas/Image.h"
#include "engine/data/TempFolder.h"
#include "engine/picture/Picture.h"
#include "engine/picture/SpriteAtlas.h"
#include "tests/engine/canvas/TestCanvas.h"

namespace engine {
namespace {

constexpr std::uint32_t black = 0xFF000000, white = 0xFFFFFFFF;

class ImageTest : public testing::Test {
protected:
    ImageTest() {
        signs.Write("sprites/signs/halves.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="40" height="20">
            <rect width="20" height="20" fill="#FFFFFF"/><rect x="20" width="20" height="20" fill="#000000"/></svg>)");
        signs.Write("sprites/signs/bar.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="40" height="20">
            <rect width="40" height="20" rx="10" fill="#FFFFFF"/></svg>)");
        signs.Write("sprites/signs/bar.json", R"({"border": [10, 10, 10, 10]})");
    }
    Image* Show(std::string_view sprite, Vec2 size) {
        auto* image = ui.Add<Image>("Image", size);
        image->sprite = SpriteAtlas::LoadNow("sprites/signs", 1)->Find(sprite);
        return image;
    }
    std::uint32_t At(int x, int y) {  // the colour at this distance from the middle, in pixels
        ui.stage.Frames();
        return ui.stage.Picture().At(200 + x, 100 + y);
    }

    // Must stand before ui, which needs its path when it is constructed and is destroyed before
    // the folder. The files are written later, in the constructor's body, and read when Show loads
    // the atlas.
    TempFolder signs;
    TestCanvas ui{400, 200, {.content = signs.Path()}};
};

TEST_F(ImageTest, AFilledBarHasTwoRoundEnds) {
    Image* bar = Show("bar", {200, 20});
    bar->kind = Image::Kind::Filled;
    bar->fillAmount = 0.5f;
    EXPECT_EQ(At(-3, 0), white);
    EXPECT_EQ(At(2, 0), black) << "half full";
    // The half bar ends at 0 and its round end has a radius of 10 around (-10, 0). This point is 8
    // and 9 pixels from there, about 12 in all, so it lies outside.
    EXPECT_EQ(At(-2, -9), black) << "a round end";
    EXPECT_EQ(At(-98, -9), black) << "a round beginning";
    // Only 10 of 200 pixels are filled. The dot must shrink in height too: at the full height of
    // 20, the point 8 pixels above its middle would be white.
    bar->fillAmount = 0.05f;
    EXPECT_EQ(At(-95, 0), white);
    EXPECT_EQ(At(-95, -8), black) << "hardly begun: a dot";
    bar->fromEnd = true;
    EXPECT_EQ(At(95, 0), white);
    bar->fillAmount = 1;
    EXPECT_EQ(At(0, -9), white);
}

TEST_F(ImageTest, ADrawingIsSharpAtAnySize) {
    Image* image = Show("halves", {400, 200});
    EXPECT_EQ(At(-2, 50), white) << "ten times as large, and nothing blurred";
    EXPECT_EQ(At(2, 50), black);
    // During an animation of its size, the picture is stretched. Then it is drawn again in the new size.
    image->Rect()->sizeDelta = {40, 20};
    image->Owner()->SetLocalScale({1, 1});
    EXPECT_EQ(At(-2, 5), white);
    // 40 x 20 units at ten times the scale cover the same 400 x 200 pixels as before, so the same
    // points can be compared.
    image->Owner()->SetLocalScale({10, 10});
    EXPECT_NE(At(-2, 50), white);
    ui.stage.Frames(10);
    EXPECT_EQ(At(-2, 50), white);
}

}  // namespace
}  // namespace engine
