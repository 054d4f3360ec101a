/*
 * Checks that the interface scale, the atlas pictures and the safe-area insets follow the
 * simulated screen. Scalers and caches become known to UICache under a key such as "core" or
 * "game", and images and elements with the same key make use of them. The TestCanvas is made
 * before any scaler, since it sets the screen size that the scalers read. Most objects are built
 * inactive, given their key and fields, and only then activated, so that their components start
 * with complete settings. Pictures load over several frames, so those tests wait for a condition
 * with a time limit.
 */
#include <cmath>
#include <gmock/gmock.h>

#include "engine/base/Error.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/canvas/GridLayout.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/LayoutItem.h"
#include "engine/map/Camera.h"
#include "engine/picture/Classes.h"
#include "engine/picture/Picture.h"
#include "engine/picture/Sprite.h"
#include "framework/backend/bundles/BundlerManager.h"
#include "framework/uikit/scaling/AtlasCaches.h"
#include "framework/uikit/scaling/BottomSafeArea.h"
#include "framework/uikit/scaling/DpiCanvasScaler.h"
#include "framework/uikit/scaling/ImageScaler.h"
#include "framework/uikit/scaling/OrthographicScaler.h"
#include "framework/uikit/scaling/SafeAreaCanvasScaler.h"
#include "framework/uikit/scaling/SafeAreaData.h"
#include "framework/uikit/scaling/SafeAreaSides.h"
#include "framework/uikit/scaling/ScalePreferences.h"
#include "framework/uikit/scaling/ScaleSelector.h"
#include "framework/uikit/scaling/ScalerKeys.h"
#include "framework/uikit/scaling/UICache.h"
#include "tests/engine/canvas/TestCanvas.h"

namespace framework {
namespace {

using engine::NewObject;
using engine::Object;
using engine::TestCanvas;
using engine::UiRect;

TEST(ScaleTest, EachScreenGetsItsScale) {
    // The numbers fit a reference screen of 320 by 568, where the smaller ratio wins: 1080 / 320 =
    // 3.375 and 1920 / 568 = 3.38, so the exact scale is 3.375 and the whole one is 3. For 300 by
    // 500 both ratios are below 1, yet 2 is expected as the lower limit. For 2560 by 4544 both are
    // 8, while the scale for pictures stops at x5.
    const struct {
        int width, height;
        float whole, exact;
        Scale scale;
    } cases[] = {
        {1080, 1920, 3, 3.375f, Scale::x3},
        {300, 500, 2, 2, Scale::x2},
        {2560, 4544, 8, 8, Scale::x5},
    };
    for (const auto& c : cases) {
        TestCanvas ui(c.width, c.height);
        Object* canvas = NewObject("Canvas", nullptr, false);
        canvas->Add<CoreDpiCanvasScalerKey>();
        canvas->Add<engine::CanvasScaler>();
        auto* scaler = canvas->Add<DpiCanvasScaler>();
        canvas->SetActive(true);
        EXPECT_EQ(UICache::Instance().TakeSelector("core"), scaler);
        EXPECT_EQ(scaler->CurrentScale(), c.whole) << c.width;
        EXPECT_EQ(scaler->GraphicScale(), c.scale) << c.width;
        // The same screen is measured again by the scaler that keeps fractions, on a canvas of its
        // own and under another key, so the two selectors don't replace each other.
        canvas = NewObject("Canvas", nullptr, false);
        canvas->Add<GameSimpleCanvasScalerKey>();
        canvas->Add<SafeAreaCanvasScaler>();
        canvas->SetActive(true);
        EXPECT_FLOAT_EQ(UICache::Instance().TakeSelector("game")->CurrentScale(), c.exact) << c.width;
        // A destroyed scaler must leave UICache at once, or later callers would get a selector
        // that no longer exists.
        engine::DestroyNow(canvas);
        EXPECT_EQ(UICache::Instance().TakeSelector("game"), nullptr);
    }
}

TEST(ScaleTest, TheFirstMatchingRuleDecides) {
    const TestCanvas ui(1080, 1920);
    // A selector with a fixed answer. Its x5 differs from what the matching rules below give, so
    // x5 in a result means that the reserve was asked.
    const auto reserve = std::make_shared<ConstantScaleSelector>();
    reserve->scale = Scale::x5;
    using Rule = DpiBasedScaleSelector::Rule;
    // The screen's value is 1920 / 568, about 3.38. In the first case it equals the border
    // exactly, so Less fails and LessOrEqual gives x3. In the second it is both above 3 and below
    // 3.5, and the earlier rule wins with x4. In the third it doesn't reach 4, no rule matches,
    // and the reserve gives x5.
    const struct {
        std::vector<DpiBasedScaleSelector::ScalingRule> rules;
        Scale expected;
    } cases[] = {
        {{{1920 / 568.0f, Rule::Less, Scale::x2}, {1920 / 568.0f, Rule::LessOrEqual, Scale::x3}}, Scale::x3},
        {{{3, Rule::Great, Scale::x4}, {3.5f, Rule::Less, Scale::x2}}, Scale::x4},
        {{{4, Rule::GreatOrEqual, Scale::x4}}, Scale::x5},
    };
    for (const auto& c : cases) {
        DpiBasedScaleSelector selector;
        selector.reserveSelector = reserve;
        selector.rules = c.rules;
        EXPECT_EQ(selector.CurrentScale(), c.expected);
    }
    MemoryBasedSelector memory;
    // The limit is exactly the memory of this device. Only the selector for more memory is set, so
    // an undefined scale shows that an equal amount doesn't lead to it.
    memory.minMemoryMB = engine::Screen::Get().memoryMB;
    memory.moreMemorySelector = reserve;
    EXPECT_EQ(memory.CurrentScale(), Scale::Undefined) << "just as much counts as less";
    EXPECT_EQ(PlatformSelector().CurrentScale(), Scale::x2);
}

TEST(SafeAreaTest, AnElementWithoutARectangleIsNamed) {
    const TestCanvas ui(800, 600);
    // The object gets no UiRect, so there is nothing to move. The error has to begin with the
    // object's name to let a scene's author find it.
    auto* element = NewObject("Lost")->Add<SafeAreaPos>();
    try {
        element->UpdateSafeArea();
        // FAIL() returns from the test and throws nothing itself, so a call that raises no error
        // is reported here and doesn't slip through.
        FAIL() << "it has nothing to move";
    } catch (const engine::Error& error) {
        EXPECT_THAT(error.what(), testing::HasSubstr("Lost: "));
    }
}

TEST(ResourceCacheTest, PicturesComeFromTheAtlasOfTheirFamily) {
    engine::RegisterPictures();
    TestCanvas ui(800, 600, {.content = "content"});
    auto* cache = NewObject("Cache")->Add<CoreCache>();
    // This cache is destroyed before it was ever initialized, and UICache must not keep an entry
    // for it.
    engine::DestroyNow(cache->Owner());
    EXPECT_EQ(UICache::Instance().TakeAtlas("core"), nullptr);
    Object* object = NewObject("Cache", nullptr, false);
    cache = object->Add<CoreCache>();
    cache->pathTemplate = "sprites/icons/{0}";
    object->SetActive(true);
    std::string states;
    cache->OnCacheStateChanged.Connect(cache, [&](auto&, CacheState state) { states += engine::NameOf(state) + " "; });
    cache->Initialize();
    // The second call must change nothing: each state is expected just once in the list, although
    // Initialize was called twice.
    cache->Initialize();
    EXPECT_EQ(states, "Initialising Initialized ");

    const auto add = [&](const char* sprite) {
        auto* image = ui.Add<engine::Image>("Icon", {50, 50});
        // The image is switched off while its key and sprite name are filled in, so the scaler
        // already knows both when it starts.
        image->Owner()->SetActive(false);
        image->Owner()->Add<CoreScalerKey>();
        image->Owner()->Add<ImageScaler>()->spriteName = sprite;
        image->Owner()->SetActive(true);
        return image;
    };
    // The second name doesn't exist. Both images are requested together, so once gold has arrived,
    // three more frames are enough of a chance for a wrong picture to show up in the other.
    const engine::Image *gold = add("gold"), *nothing = add("no such thing");
    ui.stage.Until([&] { return gold->sprite != nullptr; }, engine::Seconds(5));
    ASSERT_TRUE(gold->sprite);
    EXPECT_EQ(gold->sprite->name, "gold");
    ui.stage.Frames(3);
    EXPECT_FALSE(nothing->sprite);
    // The scaler removes itself from the object after it has set the sprite, so a pointer to it
    // must not be kept beyond that point.
    EXPECT_EQ(gold->Owner()->Get<ImageScaler>(), nullptr) << "its work is done";
}

TEST(ResourceCacheTest, ABundleProvidesThePicturesOfTheScale) {
    engine::RegisterPictures();
    // Declared before the canvas and so destroyed after it: the files stay in place as long as the
    // stage may read them.
    const engine::TempFolder content;
    const std::vector<std::byte> png = engine::Picture(4, 4).Png();
    // This is only a view into `png`, which must live until the files are written.
    const std::string_view bytes(reinterpret_cast<const char*>(png.data()), png.size());
    // The screen of 1080 by 1920 has the scale 3.375, which asks for x3. The cup lies only in the
    // x3 folder, so an image that gets it shows that this folder was read.
    for (const char* file : {"x2/coin.png", "x3/coin.png", "x3/cup.png"})
        content.Write(std::string("pictures/atlases/") + file, bytes);
    TestCanvas ui(1080, 1920, {.content = content.Path()});
    Object* object = NewObject("Caches", nullptr, false);
    object->Add<SafeAreaCanvasScaler>()->key = "game";
    auto* bundler = object->Add<BundlerManager>();
    auto* cache = object->Add<GameCache>();
    cache->bundler = bundler;
    // {0} stands for the scale's folder. The template and the folder on disk differ in the case of
    // their first letter, and the cache is still expected to load.
    cache->atlasPathTemplate = "Atlases/{0}";
    object->SetActive(true);
    // No storage is set yet, so this attempt fails. The next Initialize on the same cache has to
    // succeed, which means that a failure isn't final.
    cache->Initialize();
    EXPECT_EQ(cache->State(), CacheState::InitializeFailed) << "nobody says where they are";

    auto storage = std::make_shared<BundleStorage>();
    storage->items.emplace_back().info.IsLocal = true;
    storage->items.front().info.LocalPath = "pictures";
    cache->storage = storage;
    cache->Initialize();
    ui.stage.Until([&] { return cache->Initialized(); }, engine::Seconds(5));
    ASSERT_TRUE(cache->Initialized()) << cache->ErrorMessage();
    auto* image = ui.Add<engine::Image>("Cup", {50, 50});
    auto* filler = image->Owner()->Add<ImageScaler>();
    filler->key = "game";
    filler->spriteName = "cup";
    ui.stage.Frames(2);
    EXPECT_TRUE(image->sprite);
}

TEST(ResourceCacheTest, PicturesOfAMissingScaleAreReplacedByAnother) {
    engine::RegisterPictures();
    const engine::TempFolder content;
    const std::vector<std::byte> png = engine::Picture(4, 4).Png();
    // Pictures exist for x5 only, while this screen asks for x3.
    content.Write("pictures/atlases/x5/coin.png", {reinterpret_cast<const char*>(png.data()), png.size()});
    TestCanvas ui(1080, 1920, {.content = content.Path()});
    Object* object = NewObject("Caches", nullptr, false);
    object->Add<SafeAreaCanvasScaler>()->key = "game";
    auto* bundler = object->Add<BundlerManager>();
    auto* cache = object->Add<GameCache>();
    cache->bundler = bundler;
    cache->atlasPathTemplate = "Atlases/{0}";
    object->SetActive(true);
    // Loads from a bundle that is declared to be of the given scale. The wait ends on success as
    // well as on failure, so the caller gets the state that was reached. Each call replaces the
    // storage and starts the same cache again.
    const auto load = [&](Scale scale) {
        auto storage = std::make_shared<BundleStorage>();
        storage->items.emplace_back().scale = scale;
        storage->items.front().info.IsLocal = true;
        storage->items.front().info.LocalPath = "pictures";
        cache->storage = storage;
        cache->Initialize();
        ui.stage.Until([&] { return cache->State() != CacheState::Initialising; }, engine::Seconds(5));
        return cache->State();
    };
    // A bundle of x4 finds no x4 folder and fails. The bundle of x5 is accepted after it, though
    // the screen would prefer x3.
    EXPECT_EQ(load(Scale::x4), CacheState::InitializeFailed) << "there is nothing in it for anybody";
    EXPECT_EQ(load(Scale::x5), CacheState::Initialized);
}

TEST(OrthographicScalerTest, ACameraScalesLikeACanvas) {
    using Mode = OrthographicScaler::ScaleMode;
    const TestCanvas ui(1600, 600);
    Object* object = NewObject("Camera", nullptr, false);
    auto* camera = object->Add<engine::Camera>();
    auto* scaler = object->Add<OrthographicScaler>();
    scaler->uiScaleMode = Mode::ScaleWithScreenSize;
    scaler->matchWidthOrHeight = 0.5f;
    object->SetActive(true);
    // The width is twice that of an 800 by 600 reference and the height is the same. A match of
    // 0.5 blends them to 2^0.5 * 1^0.5 = 1.414, so half the visible height is 600 / 2 / 1.414,
    // about 212.
    EXPECT_NEAR(camera->size, 600 / (2 * std::sqrt(2.0f)), 0.01f);
    // The view shrinks but its left edge stays at 0, so the camera has to move along with its
    // size.
    EXPECT_NEAR(camera->Sees().min.x, 0, 0.01f);
    object->SetActive(false);
    // Switched off, the scaler gives back the plain size, half of the 600 pixels.
    EXPECT_EQ(camera->size, 300);
}

TEST(SafeAreaTest, EachKindOfElementAvoidsTheNotch) {
    TestCanvas ui(2400, 1080);
    // A corner and a size: 80 pixels are lost on the left and 63 at the bottom, while 80 + 2320 =
    // 2400 reaches the right edge.
    engine::Screen::Get().safeArea = {{80, 63}, {2320, 1017}};
    Object* canvas = NewObject("Data", nullptr, false);
    canvas->Add<SafeAreaGameKey>();
    auto* data = canvas->Add<SafeAreaData>();
    data->bottomSafeAreaFactor = 0.5f;
    auto* scaler = canvas->Add<SafeAreaCanvasScaler>();
    scaler->referenceResolution = {800, 360};
    canvas->SetActive(true);
    ui.stage.Frames();
    // The right side gives up the same 80 pixels as the left: 2400 - 80 = 2320.
    EXPECT_EQ(data->Area().Max().x, 2320) << "as far from both sides";

    const std::vector all{SafeAreaSide::Left, SafeAreaSide::Right, SafeAreaSide::Top, SafeAreaSide::Bottom};
    // In canvas units, as the scale is 2400 / 800 = 3. Each side takes 80 / 3 = 26.67, and the
    // bottom takes 63 / 3 = 21, halved by bottomSafeAreaFactor to 10.5.
    constexpr float side = 80 / 3.0f, below = 10.5f;
    // Kind can't be deduced from the arguments, hence the explicit operator() in the calls below.
    // Each element gets a LayoutItem and a GridLayout, so one helper also serves the kinds that
    // change those.
    const auto add = [&]<class Kind>(std::vector<SafeAreaSide> sides) {
        UiRect* rect = ui.AddRect("Element", {100, 50});
        rect->Owner()->SetActive(false);
        rect->Owner()->Add<SafeAreaGameKey>();
        rect->Owner()->Add<engine::LayoutItem>();
        rect->Owner()->Add<engine::GridLayout>();
        rect->Owner()->Add<Kind>()->sides = std::move(sides);
        rect->Owner()->SetActive(true);
        ui.stage.Frames();
        return rect;
    };
    const UiRect* inward = add.operator()<SafeAreaOffset>(all);
    EXPECT_NEAR(inward->sizeDelta.x, 100 - 2 * side, 0.01f);
    EXPECT_NEAR(inward->sizeDelta.y, 50 - below, 0.01f);
    // Only the bottom edge rises, by 10.5, so the centre moves up by half of that, 5.25.
    EXPECT_NEAR(inward->position.y, below / 2, 0.01f);
    EXPECT_NEAR(add.operator()<SafeAreaNegativeOffset>(all)->sizeDelta.y, 50 + below, 0.01f);
    EXPECT_NEAR(add.operator()<SafeAreaPos>({SafeAreaSide::Right})->position.x, -side, 0.01f);
    EXPECT_NEAR(add.operator()<SafeAreaSize>({SafeAreaSide::Left, SafeAreaSide::Bottom})->sizeDelta.x, 100 + side,
                0.01f);
    // The padding is a whole number, so 10.5 becomes 10.
    EXPECT_EQ(add.operator()<SafeAreaLayoutGroup>(all)->Owner()->Get<engine::GridLayout>()->padding.bottom, 10);
    EXPECT_NEAR(add.operator()<SafeAreaLayoutElementSize>(all)->Owner()->Get<engine::LayoutItem>()->minWidth, 2 * side,
                0.01f);

    // The bar becomes less tall to stay above the unsafe edge, but keeps its width.
    UiRect* bar = ui.AddRect("Bar", {300, 60});
    auto* shrinks = bar->Owner()->Add<BottomSafeAreaOffsetWithScale>();
    shrinks->dataKey = "game";
    ui.stage.Frames(2);
    // Size times scale is what the player sees, so the products are compared: 60 - 10.5 = 49.5
    // tall and still 300 wide.
    EXPECT_NEAR(bar->Size().y * bar->Owner()->LocalScale().y, 60 - below, 0.01f);
    EXPECT_NEAR(bar->Size().x * bar->Owner()->LocalScale().x, 300, 0.01f);
}

}  // namespace
}  // namespace framework
