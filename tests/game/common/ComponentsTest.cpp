/*
 * Checks components and helpers for the canvas, scrolling, icons and particles on small trees of
 * objects. A test describes its tree in JSON; Make writes it to a temporary folder, starts a stage
 * on that folder and returns the root. The test then lets frames pass and reads the state of the
 * objects. The types must be registered before Make, because the JSON refers to them by name, and
 * the stage doesn't exist until Make has run.
 */
#include <gtest/gtest.h>

#include "engine/assets/AssetKinds.h"
#include "engine/assets/Assets.h"
#include "engine/canvas/CanvasShape.h"
#include "engine/canvas/Classes.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/UiRect.h"
#include "engine/map/Classes.h"
#include "engine/map/Particles.h"
#include "engine/objects/Classes.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Template.h"
#include "engine/picture/Sprite.h"
#include "engine/touch/PointerEvent.h"
#include "engine/widgets/Classes.h"
#include "engine/widgets/ScrollView.h"
#include "game/common/Classes.h"
#include "game/common/IconLoader.h"
#include "game/common/PlayParticle.h"
#include "game/common/SpineExtensions.h"
#include "game/common/SyncScroll.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

class ComponentsTest : public testing::Test {
public:
    // Runs once for all tests of the suite, before the first fixture is made.
    static void SetUpTestSuite() {
        engine::RegisterObjects();
        engine::RegisterCanvas();
        engine::RegisterMap();
        engine::RegisterWidgets();
        RegisterCommon();
        // Makes a sprite from the address alone and never reads the picture, so the empty files
        // written by the tests are enough. The address becomes the name that the icon test
        // compares.
        engine::AssetKinds::Get().Add<engine::Sprite>({"a picture", {".png"}, [](const engine::AssetFile& file) {
                                                           return std::make_shared<engine::Sprite>(
                                                               engine::Sprite{.name = file.address});
                                                       }});
    }

protected:
    // Each test calls this once: another call would replace the stage in which the first tree
    // lives.
    engine::Object& Make(const std::string& name, const std::string& data) {
        content.Write("templates/" + name + ".json", data);
        content.Write("figure.png", "");
        // The stage comes before the loading, as it tells the engine in which folder the content
        // lies.
        stage = std::make_unique<engine::Stage>(engine::AppOptions{.content = content.Path()});
        return *engine::Instantiate(&engine::Assets::Get().LoadNow<engine::Template>("templates/" + name)->Root());
    }

    // Declared before the stage and therefore destroyed after it, so the folder outlasts the stage
    // that reads from it.
    engine::TempFolder content;  // contains a picture named "figure"
    std::unique_ptr<engine::Stage> stage;
};

TEST_F(ComponentsTest, ABackgroundPictureFillsTheScreenUndistorted) {
    engine::Object& screen =
        Make("screen", R"({"components": [{"type": "UiRect", "sizeDelta": [400, 300]}], "children": [
        {"name": "Picture", "components": [{"type": "UiRect", "sizeDelta": [200, 100]}, {"type": "UIElementScaler"}]}]})");
    stage->Frames();
    // The picture would need a factor of 400 / 200 = 2 to fill the width and 300 / 100 = 3 to fill
    // the height. The larger one fills both, and 200 x 100 becomes 600 x 300; with the smaller
    // one, a third of the height would stay empty.
    EXPECT_EQ(screen.Child("Picture")->Get<engine::UiRect>()->Size(), engine::Vec2(600, 300));
}

TEST_F(ComponentsTest, AFigureIsScaledToItsRectangleOnce) {
    engine::Object& figure = Make("figure", R"({"components": [{"type": "UiRect", "sizeDelta": [300, 200]},
        {"type": "SpriteView", "sprite": "figure", "size": [2, 5]}, {"type": "CanvasShape", "scale": 10}]})");
    auto& shape = *figure.Get<engine::CanvasShape>();
    ScaleByWidthUI(shape);
    // The second call must change nothing: the scale is worked out from the sizes, 300 / (2 * 10)
    // = 15, and not multiplied into the present one.
    ScaleByWidthUI(shape);
    EXPECT_EQ(figure.LocalScale(), engine::Vec2(15, 15));
    ScaleByHeightUI(shape);
    // The height gives 200 / (5 * 10) = 4, which replaces the 15 in both directions, so the figure
    // keeps its proportions.
    EXPECT_EQ(figure.LocalScale(), engine::Vec2(4, 4));
}

TEST_F(ComponentsTest, LayersDecideWhatIsDrawnOverWhat) {
    engine::Object& screen = Make("screen", R"({"components": [{"type": "UiRect"}, {"type": "UILayerContainer",
            "layers": [{"id": 0, "objects": ["Back", "Panel/Shade"]}, {"id": 1, "objects": ["Front"]}]}],
        "children": [{"name": "Front", "components": [{"type": "UiRect", "position": [7, 0]}]},
            {"name": "Panel", "components": [{"type": "UiRect"}], "children": [{"name": "Shade", "components": [{"type": "UiRect"}]}]},
            {"name": "Back", "components": [{"type": "UiRect"}]}]})");
    stage->Frames();
    std::string names;
    // Shows the first child of each object after ">". An object without children is followed by a
    // space only.
    for (const engine::Object* child : screen.Children())
        names += child->name + (child->Children().empty() ? " " : ">" + child->Children()[0]->name + " ");
    // Panel stands without ">" because its Shade has moved to layer 0, where it follows Back and
    // so isn't listed. Objects that no layer names stay behind the layers in the list.
    EXPECT_EQ(names, "UILayer-0>Back UILayer-1>Front Panel ");
    // Moving to a layer keeps the position that the template gave.
    EXPECT_EQ(screen.Child("UILayer-1/Front")->Position().x, 7);
    EXPECT_EQ(screen.Components().size(), 1u) << "the container has done its work";
}

TEST_F(ComponentsTest, ScrollViewsOfAGroupScrollTogether) {
    // Writes one view with its content. The path to the content starts at the root of the
    // template, hence the view's own name in it.
    const auto view = [](const std::string& name, int id) {
        return R"({"name": ")" + name + R"(", "components": [{"type": "UiRect"},
            {"type": "ScrollView", "movement": "Clamped", "content": ")" +
               name + R"(/Content"},
            {"type": "SyncScroll", "id": )" +
               std::to_string(id) + R"(}],
            "children": [{"name": "Content", "components": [{"type": "UiRect", "sizeDelta": [300, 300]}]}]})";
    };
    engine::Object& top = Make("views", R"({"components": [{"type": "UiRect"}], "children": [)" + view("A", 1) + "," +
                                            view("B", 1) + "," + view("Other", 2) + "]}");
    const auto place = [&](const char* name) {
        // The other views of a group follow during the frames, so the place is read only after two
        // of them.
        stage->Frames(2);
        return top.Child(name)->Get<engine::ScrollView>()->Normalized().x;
    };
    const auto touch = [&](const char* name, float to) {
        engine::PointerEvent event;
        // The drag is announced before the view moves, in the order in which a finger would cause
        // both.
        top.Child(name)->Get<SyncScroll>()->OnPotentialDrag(event);
        top.Child(name)->Get<engine::ScrollView>()->SetNormalized({to, 1});
    };
    stage->Frames(2);
    // Compared with its own earlier place, so the test doesn't depend on where a view starts.
    const float before = place("Other");
    touch("A", 0.75f);
    EXPECT_FLOAT_EQ(place("B"), 0.75f);
    EXPECT_FLOAT_EQ(place("Other"), before);
    // Other was the only view of group 2. From here on B is the one touched, so the test also
    // shows that either view can lead.
    engine::DestroyNow(top.Child("Other"));
    touch("B", 0.25f);
    EXPECT_FLOAT_EQ(place("A"), 0.25f) << "a group lives on when another one ends";
}

TEST_F(ComponentsTest, ImagesShowTheIconThatTheyWereGivenLast) {
    for (const char* name : {"none", "sword", "bow"})
        content.Write(std::string("icons/") + name + ".png", "");
    engine::Object& loader = Make("loader", R"({"components": [{"type": "IconLoader", "defaultSprite": "icons/none"}],
        "children": [{"name": "A", "components": [{"type": "UiRect"}, {"type": "Image"}]},
                     {"name": "B", "components": [{"type": "UiRect"}, {"type": "Image"}]}]})");
    const auto shown = [&](const char* name) { return loader.Child(name)->Get<engine::Image>()->sprite->name; };
    const auto give = [&](const char* name, const char* icon) {
        IconLoader::Get()->LoadIcon(icon, loader.Child(name)->Get<engine::Image>());
    };
    give("A", "icons/sword");
    // Follows the sword before that has loaded; the sword must not replace the bow, whichever of
    // the two is ready first.
    give("A", "icons/bow");
    give("B", "icons/sword");
    // Until the icons have loaded, both images show the loader's defaultSprite.
    EXPECT_EQ(shown("A") + shown("B"), "icons/noneicons/none");
    stage->Frames(5);
    EXPECT_EQ(shown("A") + " " + shown("B"), "icons/bow icons/sword");
    give("A", "icons/sword");
    EXPECT_EQ(shown("A"), "icons/sword") << "at once: it is loaded already";
    // No such file was written, so the default picture returns and one error is reported.
    give("A", "icons/shield");
    EXPECT_EQ(shown("A"), "icons/none");
    EXPECT_EQ(stage->TakeErrors().size(), 1u);
}

TEST_F(ComponentsTest, AnEffectStopsAfterItsDuration) {
    engine::Object& effect =
        Make("effect", R"({"components": [{"type": "PlayParticle"}, {"type": "Particles", "loop": true}],
        "children": [{"name": "Sparks", "components": [{"type": "Particles", "loop": true}]},
                     {"name": "$Smoke", "components": [{"type": "Particles", "loop": true}]}]})");
    auto& player = *effect.Get<PlayParticle>();
    // One sign for each particle system: the effect itself, Sparks and $Smoke, in this order.
    const auto playing = [&] {
        std::string all;
        for (const engine::Particles* particles : effect.GetBelow<engine::Particles>())
            all += particles->IsPlaying() ? "+" : "-";
        return all;
    };
    int stops = 0;
    player.onStop.Connect(&player, [&] { ++stops; });
    player.Play(2);
    // Play leaves out the child whose name begins with "$". The others loop and wouldn't end by
    // themselves, so their end below is the work of PlayParticle.
    EXPECT_EQ(playing(), "++-");
    stage->Advance(engine::Seconds(1.9f));
    EXPECT_EQ(playing(), "++-");
    // Now 2.1 s have passed, just more than the duration of 2 s.
    stage->Advance(engine::Seconds(0.2f));
    EXPECT_EQ(playing(), "---");
    // One report for the whole effect, not one for each particle system.
    EXPECT_EQ(stops, 1);
    // Without a duration the effect has no end, and even after a minute it still plays.
    player.Play();
    stage->Advance(engine::Seconds(60));
    EXPECT_TRUE(player.IsPlaying());
}

}  // namespace
}  // namespace game
