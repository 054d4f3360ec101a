#include <gtest/gtest.h>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Mask.h"
#include "engine/map/Camera.h"
#include "engine/map/Cameras.h"
#include "engine/picture/Material.h"
#include "engine/picture/Picture.h"
#include "tests/engine/canvas/TestCanvas.h"

namespace engine {
namespace {

constexpr std::uint32_t black = 0xFF000000, white = 0xFFFFFFFF, red = 0xFFFF0000, blue = 0xFF0000FF;

class CanvasPictureTest : public testing::Test {
protected:
    Image* Area(std::string name, Color color, Vec2 size, Vec2 position, Object* parent = nullptr) {
        auto* image = ui.Add<Image>(std::move(name), size, position, parent);
        image->color = color;
        return image;
    }
    Camera* AddCamera(std::string name, int depth) {
        auto* camera = NewObject(std::move(name))->Add<Camera>();
        camera->size = 50;  // a unit is one pixel
        camera->depth = depth;
        return camera;
    }
    Canvas* AddCanvas(Canvas::Mode mode, Camera* camera) {
        Object* object = NewObject("Canvas", nullptr, false);
        object->Add<UiRect>();
        auto* canvas = object->Add<Canvas>();
        canvas->mode = mode;
        canvas->camera = camera;
        object->SetActive(true);
        return canvas;
    }
    std::uint32_t At(int x, int y) {  // counted from the lower left corner
        ui.stage.Frames();
        return Cameras::Get().Picture().At(x, 99 - y);
    }

    TestCanvas ui{100, 100};
};

TEST_F(CanvasPictureTest, LaterObjectsCoverEarlierOnesUnlessACanvasHasAnOrder) {
    Image* below = Area("below", {1, 0, 0, 1}, {40, 40}, {0, 0});
    Area("above", {0, 0, 1, 1}, {40, 40}, {0, 0});
    EXPECT_EQ(At(50, 50), blue);
    auto* nested = below->Owner()->Add<Canvas>();
    EXPECT_EQ(At(50, 50), blue) << "in its place";
    nested->order = 1;
    EXPECT_EQ(At(50, 50), red);
    nested->SetEnabled(false);
    EXPECT_EQ(At(50, 50), blue);
    below->Owner()->SetIndex(-1);
    nested->SetEnabled(true);
    nested->order = 0;
    EXPECT_EQ(At(50, 50), red);
}

TEST_F(CanvasPictureTest, GroupsFadeAndMasksCut) {
    auto* window = ui.Add<Mask>("window", {40, 40});
    auto* group = window->Owner()->Add<CanvasGroup>();
    Image* inside = Area("inside", {1, 0, 0, 1}, {100, 20}, {0, 0}, window->Owner());
    EXPECT_EQ(At(31, 50), red);
    EXPECT_EQ(At(29, 50), black);
    group->alpha = 0.5f;
    EXPECT_EQ(At(50, 50), 0xFF800000u);
    inside->Rect()->position = {0, 30};
    EXPECT_EQ(At(50, 69), black) << "it was moved out of the window";
    window->SetEnabled(false);
    EXPECT_EQ(At(50, 80), 0xFF800000u);
}

TEST_F(CanvasPictureTest, ChangingAMaterialDoesNotChangeACopysMaterial) {
    Image* house = Area("house", {1, 0, 0, 1}, {20, 20}, {-20, 0});
    house->OwnMaterial().look = Look::Grey;
    const Object* ruin = Instantiate(house->Owner(), ui.canvas->Owner());
    UiRect::Of(*ruin)->position = {20, 0};
    house->OwnMaterial().look = Look::Plain;
    EXPECT_EQ(At(30, 50), red);
    EXPECT_EQ(At(70, 50), 0xFF4C4C4Cu);
}

TEST_F(CanvasPictureTest, CanvasesAreDrawnInTheOrderOfTheirCameras) {
    Camera* main = AddCamera("Main", 0);
    main->Owner()->tag = "MainCamera";
    Camera* front = AddCamera("Front", 1);
    front->only = {"Guide"};
    const Canvas* back = AddCanvas(Canvas::Mode::Camera, main);
    const Canvas* guide = AddCanvas(Canvas::Mode::Camera, front);
    Area("back", {1, 0, 0, 1}, {60, 60}, {0, 0}, back->Owner());
    Area("guide", {0, 0, 1, 1}, {20, 20}, {0, 0}, guide->Owner());
    EXPECT_EQ(At(50, 50), blue);
    EXPECT_EQ(At(30, 50), red);

    // A canvas in the world is drawn at its own place, behind the camera's canvases, and turns with its object.
    Canvas* sign = AddCanvas(Canvas::Mode::World, nullptr);
    sign->Rect()->sizeDelta = {10, 40};
    sign->Owner()->SetPosition({-40, 0});
    auto* face = sign->Owner()->Add<Image>();
    EXPECT_EQ(At(10, 65), white);
    EXPECT_EQ(At(12, 50), white);
    EXPECT_EQ(At(18, 50), black);
    sign->Owner()->SetTurn(90);
    EXPECT_EQ(At(18, 50), white);
    EXPECT_EQ(At(25, 50), red);
    face->SetEnabled(false);
    EXPECT_EQ(At(18, 50), black);
}

}  // namespace
}  // namespace engine
