#include <gtest/gtest.h>
#include <random>
#include <string>

#include "engine/picture/Picture.h"

namespace engine {
namespace {

Picture Sample() {
    Picture picture(7, 5, 0xFF336699);
    picture.At(0, 0) = 0x80FF0000;
    picture.At(6, 4) = 0x00000000;
    return picture;
}

std::string Bytes(const std::vector<std::byte>& png) { return {reinterpret_cast<const char*>(png.data()), png.size()}; }

TEST(PictureTest, ComesBackFromPngAsItWas) {
    const Picture back = Picture::Load(Sample().Png());
    ASSERT_EQ(back.width, 7);
    ASSERT_EQ(back.height, 5);
    EXPECT_EQ(back.pixels, Sample().pixels);
}

TEST(PictureTest, ComesBackFromRunsAsItWas) {
    Picture mixed(90, 50, 0xFF336699);
    std::mt19937 dice(3);
    for (std::uint32_t& pixel : mixed.pixels)
        if (dice() % 4 == 0)
            pixel = dice() % 3;
    EXPECT_EQ(Picture::FromRuns(mixed.Runs()).pixels, mixed.pixels);
    EXPECT_TRUE(Picture::FromRuns(Picture().Runs()).IsEmpty());
}

class DamageTest : public testing::TestWithParam<bool> {};

TEST_P(DamageTest, GivesNothingOrAPictureButNeverACrash) {
    const bool runs = GetParam();
    const std::string whole = runs ? Sample().Runs() : Bytes(Picture(60, 60, 0xFF123456).Png());
    std::mt19937 dice(1);
    for (int i = 0; i < 3000; ++i) {
        std::string damaged = whole.substr(0, i % 3 ? whole.size() : dice() % whole.size());
        for (int changes = static_cast<int>(dice() % 4); changes > 0 && !damaged.empty(); --changes)
            damaged[dice() % damaged.size()] = static_cast<char>(dice());
        const Picture picture = runs ? Picture::FromRuns(damaged) : Picture::Load(damaged);
        ASSERT_EQ(picture.pixels.size(), static_cast<std::size_t>(picture.width) * picture.height);
    }
}

INSTANTIATE_TEST_SUITE_P(PngAndRuns, DamageTest, testing::Bool());

TEST(PictureTest, RefusesHugePictures) {
    std::string huge = Bytes(Sample().Png());
    huge[16] = 0x7F;  // changes the width to two thousand million pixels
    EXPECT_TRUE(Picture::Load(huge).IsEmpty());
    EXPECT_TRUE(Picture::Load(std::string_view("\xFF\xD8\xFF\xC0\0\x11\x08\xFF\xFF\xFF\xFF", 11)).IsEmpty());
    EXPECT_TRUE(Picture::Load(std::string_view("GIF89a\1\0\1\0")).IsEmpty());
    EXPECT_TRUE(Picture(5000, 1).IsEmpty());
}

TEST(PictureTest, HalvingIgnoresTheColourOfTransparentPixels) {
    // One red pixel among transparent black ones; the mean must be a transparent red, not a dark one.
    Picture edge(2, 2, 0x00000000);
    edge.At(0, 0) = 0xFFFF0000;
    EXPECT_EQ(edge.Halved().At(0, 0), 0x40FF0000u);
}

}  // namespace
}  // namespace engine
