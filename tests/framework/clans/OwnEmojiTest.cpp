#include <filesystem>
#include <gtest/gtest.h>

#include "engine/data/TempFolder.h"
#include "engine/picture/Classes.h"
#include "engine/picture/Picture.h"
#include "engine/picture/Sprite.h"
#include "engine/text/Emoji.h"
#include "engine/text/TextLayout.h"
#include "engine/text/TextStyle.h"
#include "framework/clans/chat/text/EmojiTextStringProcessor.h"
#include "framework/clans/data/EmojiSpritesConfig.h"
#include "tests/engine/canvas/TestCanvas.h"

namespace framework {
namespace {

TEST(OwnEmojiTest, EveryTextShowsThePicturesOfTheConfiguration) {
    engine::RegisterPictures();
    const engine::TempFolder content;
    std::filesystem::copy("content/fonts", content.Path() / "fonts", std::filesystem::copy_options::recursive);
    const std::vector<std::byte> png = engine::Picture(4, 4).Png();
    const std::string_view bytes(reinterpret_cast<const char*>(png.data()), png.size());
    EmojiSpritesConfig config;
    config.AtlasPath = "sprites/emoji";
    config.Paths = {"1f600", "1f1e9-1f1ea", "263a-fe0f"};
    for (const std::string name : {"1f600", "1f1e9-1f1ea", "263a-fe0f"})
        content.Write("sprites/emoji/" + name + ".png", bytes);
    const engine::TestCanvas ui(800, 600, {.content = content.Path()});
    // Writes "." for a letter and "(name)" for an emoji. Emojis of the font have no names.
    const auto pictures = [](const std::string& text) {
        std::string names;
        for (const engine::TextLayout::Glyph& glyph : engine::LayOut(text, {}, {}).glyphs)
            names += glyph.face ? "." : "(" + engine::Emoji::Get().PictureOf(glyph.letter).name + ")";
        return names;
    };
    const struct {
        std::string text, before, after;
    } cases[] = {
        {"a\U0001F600b", ".().", ".(1f600)."},
        {"\U0001F600\U0001F680", "()()", "(1f600)()"},
        {"\U0001F1E9\U0001F1EA\U0001F1EB\U0001F1F7", "()()", "(1f1e9-1f1ea)()"},
        {"\u263A\uFE0F", "()", "(263a-fe0f)"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(pictures(c.text), c.before);
    for (const auto& c : cases)
        EmojiTextStringProcessor(config).Process(c.text);
    for (const auto& c : cases)
        EXPECT_EQ(pictures(c.text), c.after);
}

}  // namespace
}  // namespace framework
