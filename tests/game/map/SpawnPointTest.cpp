/*
 * Drops a rally flag at awkward places and checks where it ends up once it is shown. A tower and a
 * mine's site serve as obstacles, and the table pairs each dropped position with the expected one.
 */
#include <gtest/gtest.h>

#include "engine/objects/Object.h"
#include "game/map/SpawnPoint.h"
#include "game/map/places/PlaceForObj.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

TEST(SpawnPointTest, MovesToTheNearestPlaceWhereUnitsCanStand) {
    BattleDefinition definition;
    definition.CastleConfig.CavesCapacity = {100};
    Battlefield field(2, {}, definition);
    field.Spawn(0, "GunTower", {50, 25});
    field.Place<PlaceForObj>("buildings/cavesite", {30, 25});
    // Near an obstacle the flag moves 2 units to the left, and from 103.5 it moves 4 units back to
    // 99.5. At 150 no ground is near enough, so it stays where it is.
    const struct {
        const char* where;
        engine::Vec2 dropped, stands;
    } cases[] = {
        {"on the meadow", {70, 25}, {70, 25}},
        {"beside a tower", {50, 26.5f}, {48, 26.5f}},
        {"between a tower and the left", {48.5f, 25}, {46.5f, 25}},
        {"on gold in the ground", {30, 25}, {28, 25}},
        {"beyond the map", {103.5f, 10}, {99.5f, 10}},
        {"far beyond the map", {150, 10}, {150, 10}},
    };
    auto& flag = field.Place<SpawnPoint>("marks/rally", {10, 10});
    field.stage.Frames(3);
    EXPECT_FALSE(flag.Owner()->IsActive()) << "until its player wants to see it";
    for (const auto& c : cases) {
        flag.Owner()->SetPosition(c.dropped);
        // Showing the flag sets off the search, so the position is set first and the flag is
        // hidden again after each case.
        flag.Owner()->SetActive(true);
        field.stage.Advance(engine::Seconds(0.5f));
        EXPECT_EQ(engine::Vec2(flag.Position()), c.stands) << c.where;
        flag.Owner()->SetActive(false);
    }
}

}  // namespace
}  // namespace game
