#include <gtest/gtest.h>

#include "engine/map/Camera.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/picture/Renderer.h"
#include "engine/picture/Texture.h"
#include "engine/probe/Capture.h"
#include "engine/screen/Screen.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

TEST(CaptureTest, KeepsWhatACameraShows) {
    const Stage stage;
    Screen::Get().Resize(30, 20);
    auto* camera = NewObject("Camera")->Add<Camera>();
    camera->background = Color{1, 0, 0, 1};
    EXPECT_EQ(Capture(*camera)->Width(), 1) << "nothing is drawn here";

    auto before = Renderer::Use(std::make_unique<Renderer>(30, 20));
    const auto picture = Capture(*camera);
    EXPECT_EQ(picture->Read({{0, 0}, {30, 20}}).At(29, 19), 0xFFFF0000u);
    EXPECT_EQ(camera->target, nullptr);
    Renderer::Use(std::move(before));
}

}  // namespace
}  // namespace engine
