/*
 * Checks how defence towers pick targets, keep their pace, deal damage and disappear. The fixture
 * holds one Battlefield; Tower puts a tower of side 0 at {30, 20}, Enemy builds a target of side 1
 * with 1000 health, and Advance lets time pass. Results are then read from the target's health and
 * from its list of attacking towers. Tests that loop over several towers or cases destroy their
 * objects at the end of a round, since leftovers would draw fire in the next one.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "engine/paths/NavObstacle.h"
#include "game/map/towers/ProtectBuild.h"
#include "game/units/fight/FightUnit.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

// Adds nothing of its own: deriving from ISpacePositionUnit is what sets a unit apart from a plain
// MapObject, which stands for a building here.
class Walker : public MapObject, public ISpacePositionUnit {};

class TowersTest : public testing::Test {
protected:
    // Builds the target by hand instead of spawning it from a record, so its health is a known
    // round number. It has to be added to side 1's objects as the last step, once its player, map
    // and health are set.
    MapObject& Enemy(engine::Vec2 place, bool isUnit = true) {
        engine::Object* object = engine::NewObject("Enemy");
        object->SetPosition(place);
        MapObject& enemy = isUnit ? *object->Add<Walker>() : *object->Add<MapObject>();
        enemy.PlayerId = 1;
        enemy.Map = &field.Map();
        enemy.Health.MaxHp = 1000;
        enemy.SetHp(1000, false, false);
        field.Side(1).AddToSpawnObjects(enemy);
        return enemy;
    }
    ProtectBuild& Tower(const char* record = "GunTower") { return field.Spawn<ProtectBuild>(0, record, {30, 20}); }
    void Advance(float seconds) { field.stage.Advance(engine::Seconds(seconds)); }

    Battlefield field;
};

TEST_F(TowersTest, ChoosesTheRightEnemyToShootAt) {
    struct Near {
        float x;
        bool isUnit;
    };
    // The x of an enemy is its offset from the tower, and chosen is an index into enemies. In "the
    // nearest unit" the distances are 6, 4 and 5, so index 1 is expected. With -1 no index
    // matches, so nobody may be hurt.
    const struct {
        const char* when;
        std::vector<Near> enemies;
        int chosen;
    } cases[] = {
        {"nobody is near enough", {{9, true}}, -1},
        {"the nearest unit", {{6, true}, {-4, true}, {5, true}}, 1},
        {"of equals the first", {{5, true}, {-5, true}}, 0},
        {"units before buildings", {{1, false}, {6, true}}, 1},
        {"a building when there is nobody else", {{5, false}, {2, false}}, 1},
    };
    const ProtectBuild& tower = Tower();
    for (const auto& c : cases) {
        std::vector<MapObject*> enemies;
        for (const Near& near : c.enemies)
            enemies.push_back(&Enemy({30 + near.x, 20}, near.isUnit));
        Advance(2);
        for (int i = 0; i < static_cast<int>(enemies.size()); ++i) {
            // Comparing two booleans checks both directions at once: the chosen enemy must have
            // lost health, and the others must not.
            EXPECT_EQ(enemies[i]->Health.Hp < 1000, i == c.chosen) << c.when << ", " << i;
            EXPECT_EQ(enemies[i]->Attackers.AttackedTowers().Count(), i == c.chosen) << c.when << ", " << i;
            engine::DestroyNow(enemies[i]->Owner());
        }
        // Gives the one tower that serves all cases a second without enemies before the next case
        // begins.
        Advance(1);
    }
    EXPECT_TRUE(tower.Exists());
}

TEST_F(TowersTest, ShootsAsOftenAsItsTemplateSays) {
    // Within 2.9 seconds a pace of 0.5 gives shots at about 0, 0.5, 1, 1.5, 2 and 2.5, which makes
    // 6 and leaves 940 health. A pace of 2 gives shots at about 0 and 2, which leaves 980.
    for (const auto& [pace, shots] : {std::pair{0.5f, 6}, {2.0f, 2}}) {
        // The pace goes in through the JSON text, not through the field, so that reading the
        // template is tested too.
        const std::string text = R"({"name": "Tower", "components": [{"type": "ProtectBuild", "bullet": "@shots/ball",
            "AttackTime": )" + std::to_string(pace) +
                                 "}]}";
        const auto source = engine::Template::Read(engine::Json::parse(text), "the test");
        auto& tower = *engine::Instantiate(&source->Root())->Get<ProtectBuild>();
        tower.Owner()->SetPosition({30, 20});
        // This tower doesn't come from Spawn, so its map, radius and damage are filled in by hand.
        tower.Map = &field.Map();
        tower.RadiusAttack = 8;
        tower.Attack = 10;
        const MapObject& enemy = Enemy({32, 20});
        Advance(2.9f);
        EXPECT_EQ(enemy.Health.Hp, 1000 - 10 * shots) << pace;
        engine::DestroyNow(tower.Owner());
        engine::DestroyNow(enemy.Owner());
    }
}

TEST_F(TowersTest, OnlyATowerWithACrossIsRemovedByTaps) {
    for (const char* record : {"GunTower", "BeamTower", "SupportTower"}) {
        // A Ref turns false once its object is destroyed, so it can be tested after the taps, when
        // a plain reference might dangle.
        const engine::Ref<ProtectBuild> shipped = &Tower(record);
        field.stage.Frames(2);
        for (int tap = 0; tap < 3; ++tap)
            shipped->MouseDown();
        ASSERT_TRUE(shipped) << record << " is sold, and pays";
        engine::DestroyNow(shipped->Owner());
    }
    const auto source = engine::Template::Read(
        engine::Json::parse(R"({"name": "Tower", "components": [{"type": "ProtectBuild", "destroyCross": "Cross"}],
            "children": [{"name": "Cross", "active": false}]})"),
        "the test");
    const engine::Ref<ProtectBuild> tower = engine::Instantiate(&source->Root())->Get<ProtectBuild>();
    tower->SetHp(100, false, false);
    field.stage.Frames(2);
    tower->MouseDown();
    // The second tap comes 1.6 seconds after the first and counts as a new first one. The third
    // follows it after 1 second and removes the tower, so a tap is remembered for somewhere
    // between 1 and 1.6 seconds.
    Advance(1.6f);
    tower->MouseDown();
    EXPECT_TRUE(tower) << "the first tap is forgotten";
    Advance(1);
    tower->MouseDown();
    Advance(2);
    EXPECT_FALSE(tower);
}

TEST_F(TowersTest, TowersShootAtInvisibleUnits) {
    for (const char* record : {"GunTower", "BeamTower"}) {
        const ProtectBuild& tower = Tower(record);
        MapObject& cloaked = Enemy({34, 20});
        cloaked.IsInvisibility = true;
        Advance(2);
        EXPECT_LT(cloaked.Health.Hp, 1000) << record;
        engine::DestroyNow(cloaked.Owner());
        engine::DestroyNow(tower.Owner());
    }
}

TEST_F(TowersTest, AFrozenTowerDoesNotShoot) {
    for (const char* record : {"GunTower", "BeamTower"}) {
        ProtectBuild& tower = Tower(record);
        const MapObject& enemy = Enemy({34, 20});
        Advance(2);
        {
            // The tower stays frozen for as long as this object lives, which is until the end of
            // the block.
            const auto frozen = tower.PauseAttack.Hold();
            // A shot that left before the freeze may still land, so the health to compare with is
            // read only after this wait.
            Advance(0.8f);
            const float hp = enemy.Health.Hp;
            Advance(2);
            EXPECT_EQ(enemy.Health.Hp, hp) << record;
        }
        const float hp = enemy.Health.Hp;
        Advance(2);
        EXPECT_LT(enemy.Health.Hp, hp) << record << " has thawed";
        engine::DestroyNow(enemy.Owner());
        engine::DestroyNow(tower.Owner());
    }
}

TEST_F(TowersTest, AShotInFlightStillHurtsAfterTheTowerFell) {
    ProtectBuild& tower = Tower();
    const MapObject& enemy = Enemy({36, 20});
    // Stops as soon as the tower has picked its target. The full health asserted next proves that
    // the shot hasn't landed yet.
    ASSERT_TRUE(field.stage.Until([&] { return bool(tower.LastAttackedEnemy); }));
    ASSERT_EQ(enemy.Health.Hp, 1000);
    // Copied now, because the tower is gone when the damage is checked.
    const float attack = tower.Attack;
    tower.DecrementHp(100000, false);
    ASSERT_FALSE(tower.Exists());
    Advance(2);
    EXPECT_EQ(enemy.Health.Hp, 1000 - attack);
    EXPECT_TRUE(enemy.Attackers.AttackedTowers().IsEmpty());
}

TEST_F(TowersTest, AShotInFlightIsLostWhenTheTowerIsSwitchedOff) {
    ProtectBuild& tower = Tower();
    const MapObject& enemy = Enemy({37, 20});
    tower.AttackTime = 0.5f;
    ASSERT_TRUE(field.stage.Until([&] { return bool(tower.LastAttackedEnemy); }));
    tower.IsActiveObject = false;
    Advance(2);
    EXPECT_EQ(enemy.Health.Hp, 1000);
}

TEST_F(TowersTest, ABeamStaysOnItsTargetUntilItLeaves) {
    ProtectBuild& tower = Tower("BeamTower");
    MapObject& first = Enemy({34, 20});
    Advance(1);
    // This one is only 1 away from the tower and the first is 4 away, so a tower that chose anew
    // would switch to it.
    MapObject& nearer = Enemy({31, 20});
    Advance(1);
    const float hp = first.Health.Hp;
    EXPECT_LT(hp, 1000 - 15);
    EXPECT_EQ(nearer.Health.Hp, 1000) << "it stays with the first";
    first.Owner()->SetPosition({45, 20});
    field.Side(1).NoteJump();
    Advance(2);
    // Allows up to 15 more damage, since the beam may still hurt the first enemy for a moment
    // before it lets go.
    EXPECT_GE(first.Health.Hp, hp - 15);
    EXPECT_TRUE(first.Attackers.AttackedTowers().IsEmpty());
    EXPECT_LT(nearer.Health.Hp, 1000);
    nearer.isNotDestroy = true;  // like a worker in a mine, who can't be attacked
    // Gives the beam a moment to notice the change before the health is noted.
    Advance(0.1f);
    const float left = nearer.Health.Hp;
    Advance(2);
    EXPECT_EQ(nearer.Health.Hp, left);
    EXPECT_EQ(tower.KindName(), "ProtectBuild") << "goals count it among the towers";
}

TEST_F(TowersTest, FightersStopInFrontOfItAndStrikeIt) {
    ProtectBuild& tower = Tower();
    field.stage.Frames();
    // Without this the tower could kill the fighter before he strikes.
    tower.Attack = 0;
    const auto& wall = *tower.Owner()->Get<engine::NavObstacle>();
    const engine::Vec2 center = engine::Vec2(tower.Position()) + wall.center;
    // All three directions have length 1, for example 0.36 + 0.64 for the last, so the fighter
    // starts exactly 5 from the obstacle's center. The place he is sent to must lie on the same
    // line, two radii from the center.
    for (const engine::Vec2 side : {engine::Vec2{-1, 0}, {0, 1}, {0.6f, -0.8f}}) {
        const engine::Vec2 place = tower.GetTargetPosition(center + side * 5);
        EXPECT_LT(engine::Distance(place, center + side * (2 * wall.radius)), 0.01f);
        auto& fighter = field.Spawn<FightUnit>(1, "Fighter", center + side * 5);
        field.stage.Frames(2);
        fighter.AttackTo(tower, true);
        // Read anew in each round, because the same tower keeps the damage from the fighters
        // before.
        const float hp = tower.Health.Hp;
        Advance(6);
        EXPECT_LT(tower.Health.Hp, hp);
        EXPECT_GT(engine::Distance(fighter.Position(), center), wall.radius);
        engine::DestroyNow(fighter.Owner());
    }
}

}  // namespace
}  // namespace game
