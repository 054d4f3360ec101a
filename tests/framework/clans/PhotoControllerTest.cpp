#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Texture.h"
#include "engine/screen/Screen.h"
#include "framework/clans/panels/widgets/PhotoController.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

using engine::Vec2;

class PhotoControllerTest : public StartedGame {
public:
    void SetUp() override {
        StartedGame::SetUp();
        const engine::Screen& screen = engine::Screen::Get();
        middle = {static_cast<float>(screen.width) / 2, static_cast<float>(screen.height) / 2};
        PhotoController::Open(engine::Texture::Target(screen.width * 2, screen.height * 2));
        stage.Advance(engine::Seconds(0.5f));
    }
    static engine::Object* Photo() { return engine::Scenes::Get().FindObject("Windows/Photo"); }
    static float Scale() { return Photo()->Child("Picture")->LocalScale().x; }
    void Touch(int times, engine::Seconds slowly = engine::Seconds(0)) {
        for (int i = 0; i < times; ++i) {
            finger.Press(middle);
            stage.Frames(1);
            stage.Advance(slowly);
            finger.Release();
            stage.Frames(1);
        }
        stage.Advance(engine::Seconds(0.6f));
    }
    void Pull(std::initializer_list<float> places) {
        finger.Press(middle);
        for (const float place : places) {
            stage.Frames(1);
            finger.Move(middle + Vec2(0, place));
        }
        stage.Frames(1);
        ground = Photo()->Child("Back")->Get<engine::Image>()->color.a;
        finger.Release();
        stage.Advance(engine::Seconds(0.6f));
    }

    engine::Finger finger{*stage.app};
    Vec2 middle;
    float ground = 1;
};

TEST_F(PhotoControllerTest, ADoubleTapZoomsAndASingleTapCloses) {
    const float fitted = Scale();
    Touch(2);
    EXPECT_FLOAT_EQ(Scale(), 1);
    Pull({50, 200});
    ASSERT_TRUE(Photo()) << "a large one is moved, not closed";
    Touch(2, engine::Seconds(0.25f));
    ASSERT_TRUE(Photo()) << "the second tap had begun in time";
    EXPECT_FLOAT_EQ(Scale(), fitted);
    Touch(1);
    EXPECT_FALSE(Photo());
}

TEST_F(PhotoControllerTest, ADragClosesThePhotoUnlessItIsReversed) {
    Pull({60, 125, 40});
    ASSERT_TRUE(Photo());
    Pull({60, 125});
    EXPECT_NEAR(ground, 0.5f, 0.01f);
    EXPECT_FALSE(Photo());
}

}  // namespace
}  // namespace framework
