#include <gtest/gtest.h>

#include "engine/map/Camera.h"
#include "engine/map/Cameras.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/picture/Painter.h"
#include "engine/picture/Renderer.h"
#include "game/units/HpMapObject.h"
#include "game/units/MapObject.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

// Each draw call costs phones time. So the parts of a unit must lie on shared texture pages, or be drawn for all units
// at once.
TEST(DrawCallsTest, AnArmyNeedsFewDrawCalls) {
    Battlefield field;
    engine::NewObject("Camera")->Add<engine::Camera>()->Owner()->SetPosition({10, 10});
    for (int i = 0; i < 10; ++i)
        for (const char* card : {"Fighter", "Archer", "Wizard"}) {
            MapObject& unit = field.Spawn(1, card, {6 + static_cast<float>(i), 8 + static_cast<float>(i % 3)});
            unit.hpMapObject->SetLevelUpgradeUnit(i);
        }
    engine::Renderer::Use(std::make_unique<engine::Renderer>(1334, 750));
    int calls = 0;
    engine::Cameras::Get().onAllDrawn.Connect(&field.Side(0),
                                              [&](const engine::Painter& painter) { calls = painter.DrawCalls(); });
    field.stage.Frames(5);
    engine::Renderer::Use(nullptr);
    EXPECT_GT(calls, 0);
    EXPECT_LT(calls, 10);
}

}  // namespace
}  // namespace game
