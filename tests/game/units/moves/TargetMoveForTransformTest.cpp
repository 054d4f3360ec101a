/*
 * Moves an enemy and checks frame by frame how a mark follows it: at most one unit of x per frame,
 * at the mark's own height.
 */
#include <gtest/gtest.h>

#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "game/units/moves/TargetMoveForTransform.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

TEST(TargetMoveForTransformTest, AMarkFollowsItsUnit) {
    engine::Stage stage;
    engine::Object *enemy = engine::NewObject("enemy"), *mark = engine::NewObject("mark");
    mark->SetPosition({0, 2});
    mark->Add<TargetMoveForTransform>()->MoveTo = enemy;
    stage.Frames();
    enemy->SetPosition({2.5f, 0});
    stage.Frames();
    EXPECT_EQ(mark->Position(), engine::Vec3(1, 2)) << "never far at once";
    // The 2.5 units take three frames in all: 1, 1 and 0.5.
    stage.Frames(2);
    EXPECT_EQ(mark->Position(), engine::Vec3(2.5f, 2));

    // Switching the mark off ends the following: once active again, it stays at 2.5 although the
    // enemy is back at 0.
    mark->SetActive(false);
    stage.Frames();
    mark->SetActive(true);
    enemy->SetPosition({});
    stage.Frames(3);
    EXPECT_EQ(mark->Position(), engine::Vec3(2.5f, 2)) << "whoever uses it again decides anew";
    engine::DestroyNow(mark);
}

}  // namespace
}  // namespace game
