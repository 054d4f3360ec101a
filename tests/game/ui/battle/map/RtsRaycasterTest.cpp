#include <gtest/gtest.h>

#include "engine/canvas/Image.h"
#include "engine/probe/Finger.h"
#include "engine/widgets/Button.h"
#include "game/ui/battle/map/RtsRaycaster.h"
#include "tests/engine/canvas/TestCanvas.h"

namespace game {
namespace {

TEST(RtsRaycasterTest, ALessonCanLockAllButtonsButOne) {
    engine::TestCanvas ui;
    auto* raycaster = ui.canvas->Owner()->Add<RtsRaycaster>();
    std::string log;
    for (const char* name : {"Store", "Fight"}) {
        auto* button = ui.Add<engine::Image>(name, {100, 50}, {name[0] == 'S' ? -100.0f : 100.0f, 0})
                           ->Owner()
                           ->Add<engine::Button>();
        button->onClick.Connect(button, [&log, name] { log += name[0]; });
    }
    ui.canvas->Owner()->Child("Fight")->tag = RtsRaycaster::TagExcept;
    raycaster->SetBlockExcept(true);
    engine::Finger finger(*ui.stage.app);
    const auto tap = [&](float x) {
        finger.Press({x, 300});
        finger.Release();
        ui.stage.Frames();
    };
    tap(300);
    tap(500);
    EXPECT_EQ(log, "F");
    raycaster->SetBlockExcept(false);
    tap(300);
    EXPECT_EQ(log, "FS");
}

}  // namespace
}  // namespace game
