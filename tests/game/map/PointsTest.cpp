/*
 * Checks two things on the map that react once: a chest that pays when it is broken, and a point
 * that reports an enemy's arrival. Both tests set the object up on a battlefield, cause the event
 * and then look at the effect, the player's gold or a counter. They also cover the cases in which
 * nothing may happen, such as a chest that is merely removed.
 */
#include <gtest/gtest.h>

#include "engine/canvas/Text.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "game/goods/MetaMoneyController.h"
#include "game/map/Chest.h"
#include "game/map/TargetPointToEnemies.h"
#include "game/units/UpgradeWorker.h"
#include "game/units/moves/MovableUnitByNavMesh.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

using engine::Seconds;

TEST(ChestTest, PaysWhenItIsBrokenOpen) {
    Battlefield field;
    const auto put = [&](const char* price) -> MapObject& {
        MapObject& chest = field.Spawn(1, "GoldChest", {20, 20});
        // The price is filed under the chest's spawn id, so it can be set only after spawning, and
        // the frames that follow let the chest take it up.
        field.Side(1).UpgradeWorker()->RewriteUpgradableParam(chest.spawnId, {{UpgradableParam::Price, price}});
        field.stage.Frames(2);
        return chest;
    };
    // The tests compare differences, so the amount the player starts with does not matter.
    const auto gold = [] { return MetaMoneyController::Get().DirectValue(); };
    const auto before = gold();

    put("60").DecrementHp(1e6f, false);
    field.stage.Frames(2);
    EXPECT_EQ(gold() - before, 60);
    const auto texts = engine::Scenes::Get().FindAll<engine::Text>();
    ASSERT_EQ(texts.size(), 1u);
    EXPECT_EQ(texts.front()->text, "+60");
    field.stage.Advance(Seconds(1));
    EXPECT_TRUE(engine::Scenes::Get().FindAll<engine::Text>().empty());

    // The chest is removed without being broken, so the gain must stay at 60 and not become 130.
    engine::Destroy(put("70").Owner());  // as if the scene with the chest were closed
    field.stage.Frames(2);
    EXPECT_EQ(gold() - before, 60);
}

class TargetPointToEnemiesTest : public testing::TestWithParam<const char*> {};

TEST_P(TargetPointToEnemiesTest, ReportsOnceThatAnEnemyHasReachedIt) {
    Battlefield field;
    // The point removes itself after its report. This reference then turns null, while the plain
    // one below must not be used any more.
    const engine::Ref<TargetPointToEnemies> watched = engine::NewObject("Point")->Add<TargetPointToEnemies>();
    TargetPointToEnemies& point = *watched;
    point.Owner()->SetPosition({50, 25});
    point.PlayerId = 1;
    point.Map = &field.Map();
    point.IsDisable = true;
    int reached = 0;
    const engine::Subscription subscription = point.onReachUnit.Subscribe([&] { ++reached; });

    // A unit of the point's own side stands one unit away all the time and must not be counted.
    field.Spawn(1, "Fighter", {50, 24});
    auto& comes = field.Spawn<MovableUnitByNavMesh>(0, GetParam(), {43, 25});
    field.stage.Advance(Seconds(3));
    comes.SetPos({49, 25});
    field.stage.Advance(Seconds(3));
    EXPECT_EQ(reached, 0) << "it is disabled";

    // The enemy is already there, so switching the point on is enough. Three seconds give it many
    // chances to report again, yet the count must be 1.
    point.IsDisable = false;
    field.stage.Advance(Seconds(3));
    EXPECT_EQ(reached, 1);
    EXPECT_FALSE(watched) << "it has served";
}

INSTANTIATE_TEST_SUITE_P(Anybody, TargetPointToEnemiesTest, testing::Values("Fighter", "Worker"));

}  // namespace
}  // namespace game
