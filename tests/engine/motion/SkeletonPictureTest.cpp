/*
 * Draws figures at chosen moments of their clips into one picture and compares it with a kept one,
 * then loads each skeleton in the content folder to see that none of them throws. The figures are
 * placed and posed without running a frame, so the picture depends on the table alone.
 */
#include <filesystem>
#include <gtest/gtest.h>
#include <string>

#include "engine/assets/Assets.h"
#include "engine/map/Camera.h"
#include "engine/map/Cameras.h"
#include "engine/motion/Classes.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/SkeletonData.h"
#include "engine/objects/Instantiate.h"
#include "engine/picture/Classes.h"
#include "engine/picture/Renderer.h"
#include "engine/screen/Screen.h"
#include "tests/pictures/KeptPicture.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

class SkeletonPictureTest : public testing::Test {
protected:
    SkeletonPictureTest() {
        RegisterPictures();
        RegisterMotion();
    }
    Stage stage;
};

TEST_F(SkeletonPictureTest, FiguresLookAsTheyWereDrawn) {
    Renderer::Use(std::make_unique<Renderer>(600, 400));
    Screen::Get().Resize(600, 400);
    auto* camera = NewObject("Camera")->Add<Camera>();
    camera->Owner()->tag = "MainCamera";
    camera->Owner()->SetPosition({6, 4, 0});
    // With 4 as half the height, 8 units fill 400 pixels, or 50 pixels a unit. The view is 12
    // units wide and spans x from 0 to 12 and y from 0 to 8, which holds the places in the table.
    camera->size = 4;
    camera->background = Color{0.65f, 0.81f, 0.38f, 1};
    const struct {
        const char *who, *clip, *skin;
        float time;
        Vec2 at;
        bool mirrored;
    } figures[] = {
        {"fighter", "idle_1", "1", 0, {1, 5}, false},
        {"fighter", "attack_1", "2", 0.18f, {3, 5}, true},
        {"fighter", "attack_1", "1", 0.3f, {5, 5}, false},
        {"archer", "run_1", "2", 0.1f, {7, 5}, false},
        {"wizard", "idle_2", "1", 0, {8.6f, 5}, false},
        {"gryphon", "run_1", "1", 0.2f, {10.4f, 5}, false},
        {"castle_3", "idle_1", "2", 0.5f, {3, 0.6f}, false},
        {"guntower", "attack_1", "1", 0.1f, {6.4f, 0.6f}, false},
        {"worker", "death_1_5", "1", 0.3f, {8.4f, 0.8f}, false},
        {"chest_gold", "open_1", "1", 0.5f, {10.4f, 0.8f}, false},
    };
    for (const auto& figure : figures) {
        auto* skeleton = NewObject(figure.who)->Add<Skeleton>();
        skeleton->Owner()->SetPosition(figure.at);
        skeleton->data = Assets::Get().LoadNow<SkeletonData>(std::string("skeletons/") + figure.who);
        skeleton->skin = figure.skin;
        skeleton->mirrored = figure.mirrored;
        // Play gives null for a clip that the skeleton lacks. The test stops there and names the
        // figure, since the next line would follow the null.
        const auto played = skeleton->Play(figure.clip, false);
        ASSERT_TRUE(played) << figure.who << ' ' << figure.clip;
        // Jumps straight to the moment. The clip would move on if a frame ran before the picture
        // is taken.
        played->time = figure.time;
    }
    EXPECT_TRUE(tests::LooksLike(Cameras::Get().Picture(), "tests/engine/motion/figures.png"));
}

TEST_F(SkeletonPictureTest, AllShippedSkeletonsAreWhole) {
    int count = 0;
    // The path is relative, so the test has to run in the folder that holds the content.
    for (const auto& folder : std::filesystem::directory_iterator("content/skeletons")) {
        const std::string address = "skeletons/" + folder.path().filename().string();
        EXPECT_NO_THROW(Assets::Get().LoadNow<SkeletonData>(address)) << address;
        ++count;
    }
    // Without this, an almost empty folder would pass, because the loop would have little or
    // nothing to check.
    EXPECT_GT(count, 30);
}

}  // namespace
}  // namespace engine
