/*
 * Throws stones at targets 0, 3 and 40 units away and checks that each flight takes about one
 * second whatever the distance, and that the landing is reported once.
 */
#include <gtest/gtest.h>

#include "engine/objects/Instantiate.h"
#include "game/units/shots/MovableBullet.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

TEST(MovableBulletTest, LandsAfterOneSecondWhereItsTargetWas) {
    Battlefield field;
    for (const float distance : {0.0f, 3.0f, 40.0f}) {
        auto& stone = *engine::NewObject("Stone")->Add<MovableBullet>();
        auto& target = *engine::NewObject("Target")->Add<MapObject>();
        stone.SetPos({10, 10});
        target.Owner()->SetPosition({10 + distance, 10});
        int landings = 0;
        stone.MoveToTarget({.target = &target, .afterEndMove = [&] { ++landings; }});
        field.stage.Frames(2);
        // The target vanishes in mid-flight, so the stone has to finish with the last place it
        // knew.
        engine::DestroyNow(&target);
        field.stage.Advance(engine::Seconds(0.9f));
        EXPECT_EQ(landings, 0) << distance;
        field.stage.Advance(engine::Seconds(0.2f));
        EXPECT_EQ(landings, 1) << distance;
        EXPECT_EQ(stone.Position(), engine::Vec3(10 + distance, 10));
    }
}

}  // namespace
}  // namespace game
