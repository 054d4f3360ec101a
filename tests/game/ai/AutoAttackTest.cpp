/*
 * Checks whom a unit attacks by itself and when an order holds it back. A battlefield is simulated
 * with one fighter of side 0 and two fighters and a castle of side 1. The tests move units, give
 * orders and wait until AttackTarget changes, as units look for enemies only from time to time.
 */
#include <gtest/gtest.h>

#include "engine/core/App.h"
#include "game/units/fight/FightUnit.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

class AutoAttackTest : public testing::Test {
protected:
    // Nobody does damage and the enemies hold their ground, so units die only when a test sets
    // their health to zero.
    AutoAttackTest() {
        field.stage.Frames(2);
        for (FightUnit* unit : {&own, &near, &far})
            unit->Attack = 0;
        near.SetHoldState();
        far.SetHoldState();
    }
    void Advance(float seconds) { field.stage.Advance(engine::Seconds(seconds)); }

    // Comes first, because the units below are spawned in it while the members are initialized.
    Battlefield field;
    FightUnit& own = field.Spawn<FightUnit>(0, "Fighter", {20, 20});
    FightUnit& far = field.Spawn<FightUnit>(1, "Fighter", {35, 20});  // `own` sees neither `far` nor `near`
    FightUnit& near = field.Spawn<FightUnit>(1, "Fighter", {32, 20});
    MapObject& castle = field.Spawn(1, "Castle", {80, 20});
};

TEST_F(AutoAttackTest, AttacksTheNearestEnemyInSight) {
    Advance(1);
    EXPECT_EQ(own.AttackTarget(), nullptr);
    // Now `near` is 4 away and `far` is 7, and the nearer one has to be chosen.
    own.SetPos({28, 20});
    Advance(0.6f);
    EXPECT_EQ(own.AttackTarget(), &near);
}

TEST_F(AutoAttackTest, FightsEnemiesOnItsWayToACastleAndThenGoesOn) {
    own.AttackTo(castle, true);
    Advance(1);
    // No fighter is in sight yet, so the castle is still the target.
    EXPECT_EQ(own.AttackTarget(), &castle);
    EXPECT_TRUE(field.stage.Until([&] { return own.AttackTarget() == &near; }));
    near.ForceSetHp(0);
    EXPECT_TRUE(field.stage.Until([&] { return own.AttackTarget() == &far; }));
    far.ForceSetHp(0);
    EXPECT_TRUE(field.stage.Until([&] { return own.AttackTarget() == &castle; }));
}

TEST_F(AutoAttackTest, OnItsWayToACastleItTurnsBackOnlyForAttackers) {
    for (FightUnit* unit : {&near, &far})
        unit->SetPos({5, 45});
    own.SetPos({40, 20});
    // The worker stands 3.5 behind `own` and walks away from it. It attacks nobody, so `own` has
    // to go on.
    MapObject& worker = field.Spawn(1, "Worker", {36.5f, 20});
    field.stage.Frames(2);
    own.AttackTo(castle, true);
    field.Side(1).SetTargetForMovable(dynamic_cast<IMovable&>(worker), {.target = engine::Vec3(10, 20)});
    Advance(4);
    EXPECT_EQ(own.AttackTarget(), &castle);
    EXPECT_GT(own.Position().x, 45);
    near.SetPos(own.Position() - engine::Vec3{1, 0});
    near.AttackTo(own, false);
    near.UnsetHoldState();
    EXPECT_TRUE(field.stage.Until([&] { return own.AttackTarget() == &near; }));
    near.ForceSetHp(0);
    const MapObject& tower = field.Spawn(1, "GunTower", engine::Vec2(own.Position()) - engine::Vec2{4, 0});
    // Enough health to survive the tower's shots until `own` turns to it.
    own.Health.Hp = own.Health.MaxHp = 10'000;
    EXPECT_TRUE(field.stage.Until([&] { return own.AttackTarget() == &tower; }));
}

TEST_F(AutoAttackTest, AFlierOutOfReachIsIgnoredOnTheWayToACastle) {
    auto& flier = field.Spawn<FightUnit>(1, "Gryphon", {22, 20});
    flier.Effects.EffectModels = {};  // without its abilities, it can't hide and strike
    field.stage.Frames(2);
    // A melee fighter can't hit it, though it is only 2 away.
    flier.IsHitByMelee = false;
    flier.Attack = 0;
    flier.SetHoldState();
    own.AttackTo(castle, true);
    // Takes the target away but not the order, so `own` has to choose anew with the flier close
    // by.
    own.RemoveFromAttackTargetList();
    own.StopMove(true);
    EXPECT_TRUE(field.stage.Until([&] { return own.AttackTarget() == &castle; }));
}

TEST_F(AutoAttackTest, AUnitThatIsSentAwayStartsNoFightsOnItsWay) {
    EXPECT_TRUE(field.Side(0).SetTargetForMovable(own, {.target = engine::Vec3(32, 24), .stance = Stance::Obeys}));
    Advance(3);
    EXPECT_EQ(own.AttackTarget(), nullptr);
    EXPECT_TRUE(field.stage.Until([&] { return own.AttackTarget() == &near; })) << "once there he looks around";
}

TEST_F(AutoAttackTest, AnOrderCountsEvenIfTheUnitLooksForEnemiesInThatFrame) {
    const engine::Vec3 home{10, 20};
    field.Side(0).SetTargetForMovable(own, {.target = own.Position() + engine::Vec3{1, 0}, .stance = Stance::Obeys});
    Advance(2);
    far.AttackTo(own, false);  // now `own` has an attacker that it could turn to
    bool isTapped = false;
    const auto finger = field.stage.app->Every(engine::Phase::Input, [&] {
        // The exchange clears the flag, so each tap gives one order.
        if (std::exchange(isTapped, false))
            field.Side(0).SetTargetForMovable(own, {.target = home, .stance = Stance::Obeys});
    });
    for (int frame = 0; frame < 40; ++frame) {  // in some of these frames, `own` looks for enemies by itself
        // Leaves `own` idle, and thus free to look for enemies, before the next order.
        own.ClearTargets(true);
        own.StopMove(true);
        field.stage.Frames(2);
        isTapped = true;
        field.stage.Frames(2);
        ASSERT_EQ(own.TargetForMove().Position(), home) << frame;
    }
}

TEST_F(AutoAttackTest, AUnitThatIsCalledBackReturnsEvenIfItIsChased) {
    near.UnsetHoldState();
    own.SetPos({30, 20});
    ASSERT_TRUE(field.stage.Until([&] { return own.AttackTarget() == &near && near.AttackTarget() == &own; }));
    const engine::Vec2 home{5, 20};
    field.Side(0).Selection.SelectAlone(own);
    field.Side(0).Orders.PointUpOnMap(home);
    const auto isHome = [&] { return engine::Distance(own.Position(), home) < 1.5f; };
    // The wait also ends if he takes a target on the way. In that case he isn't home yet, and the
    // next check fails.
    ASSERT_TRUE(field.stage.Until([&] { return isHome() || own.AttackTarget(); }, engine::Seconds(20)));
    EXPECT_TRUE(isHome());
    EXPECT_TRUE(field.stage.Until([&] { return own.AttackTarget() == &near; })) << "there he turns to fight";
}

}  // namespace
}  // namespace game
