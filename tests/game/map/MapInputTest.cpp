/*
 * Moves the camera of the game scene by finger and by scroll calls, and checks where it looks
 * afterwards. The fixture starts the scene on a screen of known size with a known camera size, so
 * that pixels can be converted to map units. Tests that need a map call LayMap first, which also
 * centres the camera; the test about loading goes without it.
 */
#include <gtest/gtest.h>

#include "app/Classes.h"
#include "engine/assets/Assets.h"
#include "engine/map/Camera.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Template.h"
#include "engine/probe/Finger.h"
#include "engine/screen/Screen.h"
#include "game/map/MapContent.h"
#include "game/map/MapController.h"
#include "game/map/MapInput.h"
#include "game/start/LoadGameData.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

class MapInputTest : public testing::Test {
protected:
    // The comma expression registers the classes before the stage is constructed, so they are
    // known when the scene is loaded.
    MapInputTest() : stage((app::RegisterClasses(), engine::AppOptions{.scene = "GameScene"}), LoadGameData) {
        engine::Screen::Get().Resize(1500, 750);
        stage.Frames(2);
        // The size is half the height of the view: 2 x 5 = 10 units, and 1500 / 750 = 2 makes it
        // 20 wide. One map unit is therefore 75 pixels.
        engine::Camera::Main()->size = 5;  // the view then covers 20 x 10 map units
    }
    void LayMap() {
        const auto map = engine::Assets::Get().LoadNow<engine::Template>("templates/maps/content_1");
        MapController::Get()->Initialize(*engine::Instantiate(map->Root().Get<MapContent>()));
        MapInput::ScrollCameraTo({50, 25}, 0);
        stage.Frames();
    }
    engine::Vec2 Looks() const { return engine::Camera::Main()->Owner()->Position(); }

    engine::Stage stage;
};

TEST_F(MapInputTest, TurningThePhoneWhileTheMapLoadsIsNoError) {
    engine::Screen::Get().Resize(1000, 750);
    engine::Finger finger(*stage.app);
    finger.Press({750, 375});
    stage.Frames();
    finger.Move({600, 375});
    stage.Frames();
    finger.Release();
    stage.Frames();
    EXPECT_TRUE(stage.TakeErrors().empty());
}

TEST_F(MapInputTest, AFingerDragsTheMapAlong) {
    LayMap();
    engine::Finger finger(*stage.app);
    finger.Press({750, 375});
    // The finger goes 150 pixels to the left, which is worth 2 map units, and the check below asks
    // for more than 1.5.
    for (float x = 750; x >= 600; x -= 30) {
        finger.Move({x, 375});
        stage.Frames();
    }
    finger.Release();
    EXPECT_GT(Looks().x, 51.5f) << "the camera moves to the right";
    EXPECT_NEAR(Looks().y, 25, 0.01f);
}

TEST_F(MapInputTest, NothingBeyondTheMapIsSeen) {
    LayMap();
    // The camera's centre must stay half a view away from the edges, 10 units in x and 5 in y. On
    // a map of 100 x 50 that leaves 10 to 90 and 5 to 45, so {99, 49} becomes {90, 45}.
    const struct {
        engine::Vec3 wanted;
        engine::Vec2 shown;
    } cases[] = {{{-100, 25}, {10, 25}}, {{0, 0}, {10, 5}}, {{99, 49}, {90, 45}}, {{30, 20}, {30, 20}}};
    for (const auto& c : cases) {
        MapInput::ScrollCameraTo(c.wanted, 0);
        EXPECT_NEAR(Looks().x, c.shown.x, 0.01f);
        EXPECT_NEAR(Looks().y, c.shown.y, 0.01f);
        // The camera goes back to the centre, or the timed scroll would have no way left to go.
        MapInput::ScrollCameraTo({50, 25}, 0);
        MapInput::ScrollCameraTo(c.wanted, 0.5f);
        stage.Advance(engine::Seconds(0.25f));
        EXPECT_NE(Looks(), engine::Vec2(50, 25)) << "on its way";
        stage.Advance(engine::Seconds(0.5f));
        EXPECT_NEAR(Looks().x, c.shown.x, 0.01f);
    }
}

}  // namespace
}  // namespace game
