#include <SDL.h>
#include <filesystem>
#include <fstream>
#include <future>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <random>
#include <string>

#include "engine/assets/AssetKinds.h"
#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/data/Files.h"
#include "engine/picture/Classes.h"
#include "engine/picture/PageLayout.h"
#include "engine/picture/SpriteAtlas.h"
#include "engine/picture/Texture.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

class AtlasTest : public testing::Test {
protected:
    AtlasTest() {
        singles.Put(std::make_unique<Files>(folder / "content", folder / "data", folder / "cache"));
        Write("config/pages.json", R"({"map": ["sprites/near", "sprites/far"]})");
        Write("sprites/near/house.svg", Square(60, 40, "#FF0000"));
        Write("sprites/near/house.json", R"({"pivot": [0.5, 0.1], "border": [4, 3, 2, 1]})");
        Write("sprites/far/tree.svg", Square(10, 30, "#00FF00"));
    }
    ~AtlasTest() override {
        singles.Clear();
        Singles::Use(before);
        fs::remove_all(folder);
    }

    static std::string Square(int width, int height, const std::string& color) {
        const std::string size = " width=\"" + std::to_string(width) + "\" height=\"" + std::to_string(height) + "\"";
        return "<?xml version=\"1.0\"?>\n<svg xmlns=\"http://www.w3.org/2000/svg\"" + size + "><rect" + size +
               " fill=\"" + color + "\"/></svg>";
    }
    void Write(const std::string& name, const std::string& text) {
        fs::create_directories((folder / "content" / name).parent_path());
        std::ofstream(folder / "content" / name) << text;
    }
    // The colour in the middle of a sprite, which is loaded anew each time.
    static std::uint32_t Middle(const char* atlas, const char* name) {
        const std::shared_ptr<const Sprite> sprite = SpriteAtlas::LoadNow(atlas, 2)->Find(name);
        const Texture& page = *sprite->texture;
        const Vec2 center = sprite->part.Center();
        const auto read = [&] {
            return page.Read({{center.x, static_cast<float>(page.Height()) - center.y}, {1, 1}}).At(0, 0);
        };
        return std::async(std::launch::async, read).get();  // on another thread, as in the game
    }

    const fs::path folder = fs::temp_directory_path() / ("atlas-" + std::to_string(std::random_device()()));
    Singles singles;
    Singles* const before = Singles::Use(&singles);
};

TEST_F(AtlasTest, KnowsItsSpritesWithoutDrawingThem) {
    std::shared_ptr<SpriteAtlas> near = SpriteAtlas::LoadNow("sprites/near", 2);
    const std::shared_ptr<const Sprite> house = near->Find("house");
    ASSERT_TRUE(house);
    EXPECT_EQ(house->size, (Vec2{60, 40}));
    EXPECT_EQ(house->part.size, (Vec2{120, 80}));
    EXPECT_EQ(house->pivot, (Vec2{0.5f, 0.1f}));
    EXPECT_EQ(house->border, (std::array<float, 4>{4, 3, 2, 1}));
    EXPECT_FALSE(near->Find("House"));
    EXPECT_FALSE(fs::exists(folder / "cache/pages"));

    near.reset();  // the house keeps its page in memory, and all folders that share it
    EXPECT_EQ(SpriteAtlas::LoadNow("sprites/far", 2)->Find("tree")->texture, house->texture);
}

TEST_F(AtlasTest, PagesFollowTheirSources) {
    EXPECT_EQ(Middle("sprites/near", "house"), 0xFFFF0000u);
    const fs::path kept = fs::directory_iterator(folder / "cache/pages")->path();
    std::ofstream(kept, std::ios::binary) << "RUNS and then nothing sensible";
    EXPECT_EQ(Middle("sprites/near", "house"), 0xFFFF0000u);  // a damaged page is created again
    fs::remove(kept);
    fs::create_directory(kept);
    EXPECT_EQ(Middle("sprites/near", "house"), 0xFFFF0000u);  // and so is a page that can't be read
    Write("sprites/near/house.svg", Square(60, 40, "#0000FF"));
    EXPECT_EQ(Middle("sprites/near", "house"), 0xFF0000FFu);
    EXPECT_EQ(Middle("sprites/far", "tree"), 0xFF00FF00u);
}

TEST_F(AtlasTest, SaysWhichFileIsWrong) {
    const auto error = [](const char* atlas) -> std::string {
        try {
            SpriteAtlas::LoadNow(atlas, 1);
        } catch (const Error& error) {
            return error.what();
        }
        return "none";
    };
    EXPECT_THAT(error("sprites/lost"), testing::HasSubstr("content/sprites/lost"));
    Write("sprites/near/empty.svg", "");
    EXPECT_THAT(error("sprites/near"), testing::HasSubstr("empty.svg"));
}

TEST_F(AtlasTest, ADownloadedPictureNeedsNoAtlas) {
    RegisterPictures();
    const auto read = [](const std::vector<std::byte>& bytes) {
        const std::string text(reinterpret_cast<const char*>(bytes.data()), bytes.size());
        const AssetFile file{"stickers/coin@2x", "stickers.zip/stickers/coin@2x.png", text, true};
        return std::static_pointer_cast<const Sprite>(AssetKinds::Get().Of(typeid(Sprite)).read(file));
    };
    const std::shared_ptr<const Sprite> coin = read(Picture(60, 40, 0xFFFF0000).Png());
    EXPECT_EQ(coin->name, "coin");
    EXPECT_EQ(coin->size, (Vec2{30, 20}));
    EXPECT_EQ(coin->part.size, (Vec2{60, 40}));
    EXPECT_THROW(read({std::byte{1}}), Error);
}

TEST(PageLayoutTest, PicturesDoNotOverlap) {
    std::mt19937 dice(7);
    PageLayout layout;
    std::vector<std::vector<SDL_Rect>> taken;
    for (int folder = 0; folder < 30; ++folder) {
        std::vector<PixelSize> sizes{{1, 1}};
        for (int i = 0; i < 20; ++i)
            sizes.push_back({static_cast<int>(dice() % 300 + 1), static_cast<int>(dice() % 300 + 1)});
        if (folder == 12)
            sizes.push_back({3000, 500});
        const std::vector<PageLayout::Place> places = layout.Add(sizes);
        const std::vector<PixelSize> pages = layout.Pages();
        taken.resize(pages.size(), {{0, 0, Texture::whiteCorner, Texture::whiteCorner}});
        for (std::size_t i = 0; i < sizes.size(); ++i) {
            const auto [page, x, y] = places[i];
            const SDL_Rect rect{x - 2, y - 2, sizes[i].width + 4, sizes[i].height + 4};
            ASSERT_TRUE(rect.x >= 0 && rect.y >= 0 && rect.x + rect.w <= pages[page].width &&
                        rect.y + rect.h <= pages[page].height);
            for (const SDL_Rect& other : taken[page])
                ASSERT_FALSE(SDL_HasIntersection(&rect, &other));
            taken[page].push_back(rect);
        }
    }
    EXPECT_LE(taken.size(), 7u);  // 13 million pixels on pages of 4 million, and one page for the large picture
}

}  // namespace
}  // namespace engine
