/*
 * Checks texts by their measured sizes, by pixels of the finished picture and by how often their
 * meshes are built. Layout happens in Frames, while drawing happens when a picture is taken, so
 * tests about drawing do both. The cases range from malformed input through the spacing of small
 * letters to the moment when letters are redrawn after a change of scale.
 */
#include <algorithm>
#include <cmath>
#include <gtest/gtest.h>
#include <string>
#include <utility>
#include <vector>

#include "engine/canvas/Text.h"
#include "engine/map/Cameras.h"
#include "engine/picture/Picture.h"
#include "tests/engine/canvas/TestCanvas.h"

namespace engine {
namespace {

TEST(TextTest, HostileTextsDoNoHarm) {
    std::string nested, broken, words, gaps;
    for (int i = 0; i < 20'000; ++i) {
        nested += "<b><size=40><color=#FF0000>";
        gaps += "<quad width=1e30 height=-7>";
        // The bytes run from 0x80 to 0xFF again and again. No lead byte is followed by a fitting
        // continuation byte, so the text contains no valid UTF-8 character at all.
        broken += static_cast<char>(0x80 + i % 128);
        words += "castle \n";
    }
    // The zero bytes are given with a count because a string made from a literal would end at the
    // first of them and be empty.
    const std::string texts[] = {nested, broken, words, gaps, std::string(1'000'000, 'w'), std::string(9, '\0')};
    TestCanvas ui;
    auto* label = ui.Add<Text>("Label", {300, 200});
    for (const std::string& text : texts)
        for (const Markup markup : {Markup::None, Markup::Full})
            for (const Overflow overflow : {Overflow::Show, Overflow::Dots}) {
                label->text = text;
                label->style.markup = markup;
                label->style.overflow = overflow;
                ui.stage.Frames();
                const Vec2 preferred = label->Preferred();
                EXPECT_TRUE(std::isfinite(preferred.x) && std::isfinite(preferred.y)) << text.substr(0, 20);
                // With dots, the text is cut to the label's height of 200, and one unit is left
                // for rounding. Without them it may be as high as it likes, so only finite numbers
                // are required.
                if (overflow == Overflow::Dots)
                    EXPECT_LE(label->Layout().size.y, 201) << text.substr(0, 20);
            }
    EXPECT_FALSE(Cameras::Get().Picture().IsEmpty());
}

TEST(TextTest, SmallLettersKeepEvenGapsAndOutlinesTheirColour) {
    TestCanvas ui;
    auto* label = ui.Add<Text>("Label", {600, 40});
    label->text = "||||||||||||||||||||";
    label->style.size = 15;
    label->style.align = Align::Center;
    label->style.wrap = false;
    const auto row = [&] {
        ui.stage.Frames();
        const Picture picture = Cameras::Get().Picture();
        std::vector<std::uint32_t> pixels;
        for (int x = 0; x < picture.width; ++x)
            pixels.push_back(picture.At(x, 300));
        return pixels;
    };
    std::vector<double> middles;
    double sum = 0, weighed = 0;
    const std::vector<std::uint32_t> pixels = row();
    for (std::size_t x = 0; x < pixels.size(); ++x) {
        const double light = pixels[x] & 255;
        // A dark column ends a stroke. Its middle is the average of its columns weighed by their
        // light, which is finer than a pixel: light of 50 at column 10 and 150 at column 11 gives
        // 10.75.
        if (light == 0 && sum > 0) {
            middles.push_back(weighed / sum);
            sum = weighed = 0;
        }
        sum += light;
        weighed += light * static_cast<double>(x);
    }
    // Strokes that touch would be counted as one. The test must stop here if the number is wrong,
    // since the loop below needs the first two middles.
    ASSERT_EQ(middles.size(), 20u);
    for (std::size_t i = 2; i < middles.size(); ++i)
        EXPECT_NEAR(middles[i] - middles[i - 1], middles[1] - middles[0], 0.4) << "stroke " << i;

    label->text = "I";
    label->style.size = 100;
    label->style.outline = 8;
    label->style.outlineColor = {1, 1, 1, 1};
    label->color = {1, 0, 0, 1};
    const std::vector<std::uint32_t> outlined = row();
    // Only pure colours count, so the blended pixels at the edges of the letter and its outline
    // are left out.
    EXPECT_GT(std::count(outlined.begin(), outlined.end(), 0xFFFF0000), 6);
    EXPECT_GT(std::count(outlined.begin(), outlined.end(), 0xFFFFFFFF), 10) << "red letters, and a white edge still";
}

// Counts how often the mesh is built and otherwise draws like any Text. The counter is mutable
// because Build is const.
class CountedText : public Text {
public:
    void Build(std::vector<Mesh>& out) const override {
        ++builds;
        Text::Build(out);
    }
    mutable int builds = 0;
};

TEST(TextTest, LettersAreRedrawnWhenTheirSizeStopsChanging) {
    TestCanvas ui;
    auto* label = ui.Add<CountedText>("Label", {300, 200});
    label->text = "Gold";
    const auto draw = [&](int frames) {
        for (int i = 0; i < frames; ++i) {
            ui.stage.Frames();
            Cameras::Get().Picture();
        }
        // Returns the builds since the last call and sets the counter back to 0, so each
        // expectation covers its own frames only.
        return std::exchange(label->builds, 0);
    };
    EXPECT_EQ(draw(10), 1);
    for (int i = 1; i <= 10; ++i) {
        label->Owner()->SetLocalScale({1 + 0.1f * static_cast<float>(i), 1 + 0.1f * static_cast<float>(i)});
        EXPECT_EQ(draw(1), 0) << "stretched while it grows";
    }
    // Once the scale has rested for some frames, the letters are built a single time for the new
    // size, and not again in the frames after that.
    EXPECT_EQ(draw(20), 1);

    // At a height of zero there is no useful picture to stretch. The result of the call is
    // ignored, as it only clears the counter and lets the scale come to rest.
    label->Owner()->SetLocalScale({1, 0});
    draw(20);
    label->Owner()->SetLocalScale({1, 0.3f});
    EXPECT_EQ(draw(1), 1) << "an announcement that opens has its words at once";
}

}  // namespace
}  // namespace engine
