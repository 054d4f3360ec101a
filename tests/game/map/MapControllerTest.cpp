/*
 * Checks which enemies a side can see and how target marks are reused. The first test sets up
 * units with chosen sight radii and calls the map's update directly, without running frames. The
 * second rents, returns and rents again from a pool.
 */
#include <gtest/gtest.h>

#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "game/map/PoolTarget.h"
#include "game/units/MapObject.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

TEST(MapControllerTest, AnEnemyIsVisibleWithinTheSightOfAUnit) {
    Battlefield field;
    const auto put = [&](int side, engine::Vec2 place, float sight) -> MapObject& {
        MapObject& object = *engine::NewObject("Scout")->Add<MapObject>();
        object.Owner()->SetPosition(place);
        object.PlayerId = side;
        object.AttachedPlayerController = &field.Side(side);
        object.SetFogCircleSize(sight);
        field.Side(side).AddToSpawnObjects(object);
        return object;
    };
    // This unit has a sight of 0 and outlives the scout, so the last check also shows that it
    // reveals nothing by itself.
    put(0, {10, 10}, 0);
    MapObject& scout = put(0, {10, 10}, 5);
    // A sight of 5 from x = 10 reaches x = 15, and the edge itself still counts, while 15.01 is
    // outside.
    MapObject &atTheEdge = put(1, {15, 10}, 50), &beyond = put(1, {15.01f, 10}, 50);

    field.Map().UpdateMapObjectsVisable(field.Side(0), field.Side(1));
    EXPECT_TRUE(atTheEdge.IsVisable());
    EXPECT_FALSE(beyond.IsVisable()) << "it is out of the scout's sight, though the scout is in its own";

    // The scout must be gone at once, as the update follows without a frame in between.
    engine::DestroyNow(scout.Owner());
    field.Map().UpdateMapObjectsVisable(field.Side(0), field.Side(1));
    EXPECT_FALSE(atTheEdge.IsVisable());
}

TEST(PoolTargetTest, ReusedMarksStandUpright) {
    const Battlefield field;
    PoolTarget pool(field.Map());
    engine::Object* first = pool.Rent();
    // The first mark is still rented, so the pool has to hand out another one.
    EXPECT_NE(pool.Rent(), first);
    first->SetTurn(90);
    pool.Return(first);
    EXPECT_FALSE(first->IsActive());
    EXPECT_EQ(pool.Rent(), first);
    EXPECT_TRUE(first->IsActive());
    EXPECT_EQ(first->Turn(), 0);
}

}  // namespace
}  // namespace game
