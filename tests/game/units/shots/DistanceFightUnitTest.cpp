/*
 * Lets shooters from the game's records fire at passive targets of 1000 health and checks what
 * their shots do after they leave the bow. ShootAt returns as soon as a bullet exists, so a test
 * can still change the shooter or the target before the hit. The last test needs no battlefield
 * and checks only the shape of the arc.
 */
#include <gtest/gtest.h>

#include "engine/objects/Instantiate.h"
#include "game/ai/FsmAgent.h"
#include "game/units/shots/Bullet.h"
#include "game/units/shots/DistanceFightUnit.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

class DistanceFightUnitTest : public testing::Test {
protected:
    MapObject& Target(engine::Vec2 place) {
        auto& target = *engine::NewObject("Target")->Add<MapObject>();
        target.Owner()->SetPosition(place);
        target.PlayerId = 1;
        target.Map = &field.Map();
        target.Health.MaxHp = 1000;
        target.SetHp(1000, false, false);
        // Joins the enemy side; the order of these calls is the order in which the targets joined
        // it.
        field.Side(1).AddToSpawnObjects(target);
        return target;
    }
    DistanceFightUnit& ShootAt(MapObject& target, const char* record) {
        auto& shooter = field.Spawn<DistanceFightUnit>(0, record, {20, 20});
        // With its agent paused, the shooter does only what the test orders.
        shooter.Owner()->Get<FsmAgent>()->IsPause = true;
        field.stage.Frames(2);
        shooter.AttackTo(target, true);
        // The shot doesn't leave at once after AttackTo, so frames run until a bullet appears
        // among the map's moving items.
        EXPECT_TRUE(field.stage.Until([&] { return !field.Map().MoveItems()->GetBelow<Bullet>(false).empty(); }));
        return shooter;
    }

    Battlefield field;
};

TEST_F(DistanceFightUnitTest, AnArrowHurtsAfterItsArcherDied) {
    MapObject& target = Target({25, 20});
    DistanceFightUnit& archer = ShootAt(target, "Archer");
    // Read while the archer still lives, because the arrow has to deal this damage after his
    // death.
    const float attack = archer.Attack;
    // Makes sure that the arrow is still flying; otherwise the archer's death would prove nothing.
    ASSERT_EQ(target.Health.Hp, 1000);
    archer.DecrementHp(10000, false);
    field.stage.Advance(engine::Seconds(2));
    EXPECT_EQ(target.Health.Hp, 1000 - attack);
}

TEST_F(DistanceFightUnitTest, AShotThatIsOnlyShownDealsNoDamage) {
    MapObject& target = Target({25, 20});
    target.spawnId = 7;
    auto& archer = field.Spawn<DistanceFightUnit>(0, "Archer", {20, 20});
    archer.Owner()->Get<FsmAgent>()->IsPause = true;
    field.stage.Frames(2);
    int told = 0;
    // The subscription is held in a variable so that it lasts until the shot.
    const auto listening = archer.onShootToTarget.Subscribe([&](int spawnId, bool, bool) { told = spawnId; });
    // With this switched off the shot still flies and is announced, but the target keeps its
    // health.
    archer.IsDecrementHp = false;
    archer.DecrementHpOnTarget({.attacker = &archer, .target = &target});
    EXPECT_EQ(told, 7) << "so another device can show it, too";
    EXPECT_FALSE(field.Map().MoveItems()->GetBelow<Bullet>(false).empty());
    field.stage.Advance(engine::Seconds(2));
    EXPECT_EQ(target.Health.Hp, 1000);
}

TEST_F(DistanceFightUnitTest, LightningAlsoHitsEnemiesBesideItsTarget) {
    MapObject& target = Target({25, 20});
    // Their distances to the target are 7.9, 8, 1 and 1. The first and third fill the two places
    // left beside the target, so the fourth is spared although it is nearer than the first:
    // nearness doesn't decide.
    const MapObject* others[] = {&Target({25, 27.9f}), &Target({25, 28}), &Target({25, 21}), &Target({25, 19})};
    // Lightning strikes at most three enemies, its target included, and only those nearer than 8 to the target.
    const bool isStruck[] = {true, false, true, false};
    DistanceFightUnit& storm = ShootAt(target, "Storm");
    // Stops further attacks, so that the damage of exactly one strike is counted.
    storm.PauseAttack = true;
    field.stage.Advance(engine::Seconds(1.5f));
    EXPECT_EQ(target.Health.Hp, 1000 - storm.Attack);
    for (int i = 0; i < 4; ++i)
        EXPECT_EQ(others[i]->Health.Hp, isStruck[i] ? 1000 - storm.Attack : 1000) << i;
}

TEST_F(DistanceFightUnitTest, DistantShotsFlyInAnArc) {
    const struct {
        engine::Vec2 to;
        float range, higher;  // higher: how far the arc's top is above the straight line
    } cases[] = {{{10, 0}, 5, 1.5f}, {{2.5f, 0}, 5, 0.75f}, {{-2.5f, 0}, 5, 0.75f}, {{4, 0}, 0, 1.5f}};
    for (const auto& c : cases) {
        const auto top = DistanceFightUnit::TopOfBow({}, c.to, c.range);
        ASSERT_TRUE(top);
        // Both ends lie at a height of 0, so the top's y is itself the height above the straight
        // line.
        EXPECT_FLOAT_EQ(top->x, c.to.x / 2);
        EXPECT_FLOAT_EQ(top->y, c.higher);
    }
    EXPECT_FALSE(DistanceFightUnit::TopOfBow({}, {1.5f, 0}, 5)) << "shots at near targets fly straight";
}

}  // namespace
}  // namespace game
