/*
 * Checks that a shade darkens the picture of one camera except where a second camera has drawn
 * something. Two equal squares stand side by side, and only the right one is in the layer that the
 * mask camera sees. The mask camera draws into a texture of the screen's size, the shade reads it,
 * and one pixel of each square tells the result.
 */
#include <gtest/gtest.h>
#include <vector>

#include "engine/canvas/Canvases.h"
#include "engine/canvas/Shade.h"
#include "engine/map/Camera.h"
#include "engine/map/Cameras.h"
#include "engine/map/Drawable.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/picture/Mesh.h"
#include "engine/picture/Picture.h"
#include "engine/picture/Texture.h"
#include "engine/screen/Screen.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

class Square : public Drawable {
public:
    Box Bounds() const override { return {{-1, -1}, {2, 2}}; }
    void Build(std::vector<Mesh>& out) const override {
        Mesh mesh;
        mesh.AddQuad(Bounds(), {}, {});
        out.push_back(mesh);
    }
};

TEST(ShadeTest, DimsAllButWhatTheMaskMarks) {
    Stage stage;
    Screen::Get().Resize(80, 20);
    Canvases::Get();
    const auto addCamera = [](const char* name) {
        auto* camera = NewObject(name)->Add<Camera>();
        camera->size = 1;  // 10 pixels for each unit
        return camera;
    };
    Camera* camera = addCamera("Camera");
    Camera* mask = addCamera("Mask");
    mask->only = {"Marked"};
    mask->target = Texture::Target(80, 20);
    for (const float x : {-2.0f, 2.0f}) {
        auto* square = NewObject("Square")->Add<Square>();
        square->Owner()->SetPosition({x, 0});
        square->color = {0.2f, 1, 0.4f, 1};
        if (x > 0)
            square->Owner()->SetLayer("Marked");
    }
    auto* shade = camera->Owner()->Add<Shade>();
    shade->mask = mask;
    shade->outside = {0.5f, 0.5f, 0.5f, 1};
    // At 10 pixels for each unit around the middle at 40, the squares at -2 and 2 have their
    // centres at pixels 20 and 60.
    const auto colors = [] {
        const Picture picture = Cameras::Get().Picture();
        return std::vector{picture.At(20, 10), picture.At(60, 10)};
    };
    // Outside the mask each channel is halved: 0.2, 1 and 0.4 become 0.1, 0.5 and 0.2, or 1A, 80
    // and 33 in hexadecimal.
    EXPECT_EQ(colors(), (std::vector{0xFF1A8033u, 0xFF33FF66u}));
    shade->amount = 0;
    EXPECT_EQ(colors(), (std::vector{0xFF33FF66u, 0xFF33FF66u}));
}

}  // namespace
}  // namespace engine
