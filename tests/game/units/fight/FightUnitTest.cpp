/*
 * Runs fights on a simulated battlefield and checks whom units attack, where they stand and how
 * orders change that. Tests spawn units through the fixture, let a few frames pass, give orders to
 * a unit, through its side or as a published message, and then advance the stage's clock until the
 * outcome shows. To keep an outcome certain they pause a unit's FsmAgent, put units on hold, set
 * Attack to 0 so that an opponent does no harm, or force Hp to 0 to end a fight at a chosen
 * moment.
 */
#include <gtest/gtest.h>

#include "engine/base/Enums.h"
#include "engine/core/Clock.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/paths/NavObstacle.h"
#include "game/ai/FsmAgent.h"
#include "game/common/GameMessages.h"
#include "game/common/P.h"
#include "game/common/SpineAnimNames.h"
#include "game/players/PlayerControllerAI.h"
#include "game/quests/QuestsManager.h"
#include "game/units/SpineAnimation.h"
#include "game/units/fight/AlwaysMoveToAttackTarget.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

// gtest builds a new fixture for each test, so no units are carried over on the field. Fighter
// returns a plain reference, which dangles once the unit is destroyed; a test that asks about a
// unit after its death keeps an engine::Ref instead.
class FightUnitTest : public testing::Test {
protected:
    FightUnit& Fighter(int side, engine::Vec2 place) { return field.Spawn<FightUnit>(side, "Fighter", place); }
    void Advance(float seconds) { field.stage.Advance(engine::Seconds(seconds)); }
    // Publishes an order, or takes it back when isBegin is false, and runs two frames so that the
    // units have reacted before the caller checks them.
    void Command(GlobalControlType control, bool isBegin) {
        Publish(GlobalControlMsg(control, 0, isBegin));
        field.stage.Frames(2);
    }

    Battlefield field;
};

TEST_F(FightUnitTest, TwoFightersFightUntilOneDies) {
    const engine::Ref<FightUnit> own = &Fighter(0, {20, 20});
    const engine::Ref<FightUnit> enemy = &Fighter(1, {26, 20});
    Advance(3);
    EXPECT_LT(own->Health.Hp, own->Health.MaxHp);
    EXPECT_LT(enemy->Health.Hp, enemy->Health.MaxHp);
    // The two are of the same kind, so either could win. Without damage from the enemy from here
    // on, own is sure to be the survivor.
    enemy->Attack = 0;
    Advance(30);
    EXPECT_TRUE(own);
    EXPECT_FALSE(enemy);
    EXPECT_EQ(own->AttackTarget(), nullptr);
    EXPECT_EQ(field.Side(1).AttackedTargets().Count(), 0);
}

TEST_F(FightUnitTest, StandsWhileItStrikes) {
    FightUnit& own = Fighter(0, {20, 20});
    FightUnit& enemy = Fighter(1, {26, 20.5f});
    // With its agent paused, own makes no decisions of its own, and the attack and the walk below
    // are the only orders it has.
    own.Owner()->Get<FsmAgent>()->IsPause = true;
    field.stage.Frames(2);
    enemy.SetHoldState();
    own.AttackTo(enemy, false);
    // The walk would carry own past the enemy to x 40. The place noted when the attack animation
    // starts is compared with the one at the moment of the hit, so a walk that went on during the
    // strike would show.
    own.MoveToTarget({.target = engine::Vec3(40, 20)});
    ASSERT_TRUE(
        field.stage.Until([&] { return own.spineAnimation->CurPlayNameAnimation() == SpineAnimNames::Attack; }));
    const engine::Vec2 place = own.Position();
    ASSERT_TRUE(field.stage.Until([&] { return enemy.Health.Hp < enemy.Health.MaxHp; }));
    EXPECT_LT(engine::Distance(own.Position(), place), 0.1f);
}

TEST_F(FightUnitTest, HitsANewEnemyQuicklyAndThenAtItsUsualPace) {
    FightUnit& own = Fighter(0, {20, 20});
    FightUnit& first = Fighter(1, {21, 20});
    FightUnit& second = Fighter(1, {19, 20});
    own.Owner()->Get<FsmAgent>()->IsPause = true;
    field.stage.Frames(2);
    first.Attack = second.Attack = 0;

    // Measures game time from the order to the first loss of Hp. When the target is already being
    // fought, as in the second call for first, the result is the gap between two blows.
    const auto secondsToHit = [&](FightUnit& target) {
        const double begin = engine::Clock::Get().Time();
        const float hp = target.Health.Hp;
        own.AttackTo(target, false);
        EXPECT_TRUE(field.stage.Until([&] { return target.Health.Hp < hp; }));
        return engine::Clock::Get().Time() - begin;
    };
    const auto rest = [&] {
        own.RemoveFromAttackTargetList();
        Advance(1.5f);
    };
    // A new enemy is hit 0.75 seconds sooner than the one fought last. If soon came out as 0.3,
    // first would be hit after 1.05 seconds when attacked again after a rest, second after 0.3,
    // and then first after 0.3 again, because second came between. Measuring soon rather than
    // writing it down keeps the test independent of the length of the strike, and frames allows
    // for the steps of the clock.
    constexpr double pace = 1, sooner = pace - 0.25, frames = 0.05;
    const double soon = secondsToHit(first);
    EXPECT_NEAR(secondsToHit(first), pace, frames);
    rest();
    EXPECT_NEAR(secondsToHit(first), soon + sooner, frames) << "it knows him";
    rest();
    EXPECT_NEAR(secondsToHit(second), soon, frames);
    rest();
    EXPECT_NEAR(secondsToHit(first), soon, frames) << "another one came between";
}

TEST_F(FightUnitTest, AttacksOnlyWhomItCanHit) {
    FightUnit& own = Fighter(0, {20, 20});
    FightUnit& enemy = Fighter(1, {40, 20});
    // Being a flier normally calls for an attack into the air, but isHitByMelee opens a flier to
    // ground attacks as well. isNotDestroy rules out the attack even when own can reach both
    // ground and air.
    const struct {
        const char* whom;
        bool isFly, isHitByMelee, isNotDestroy, ground, air;  // what the enemy is like, then what `own` can attack
        bool expected;
    } cases[] = {
        {"a walker", false, false, false, true, false, true},
        {"a walker, out of the air alone", false, false, false, false, true, false},
        {"a flier", true, false, false, true, false, false},
        {"a flier, into the air", true, false, false, false, true, true},
        {"a low flier", true, true, false, true, false, true},
        {"somebody who cannot be hurt", false, false, true, true, true, false},
    };
    // Each round sets all five flags anew and runs no frame, so AttackTo has to accept or refuse
    // the target at once.
    for (const auto& c : cases) {
        enemy.IsFly = c.isFly;
        enemy.IsHitByMelee = c.isHitByMelee;
        enemy.isNotDestroy = c.isNotDestroy;
        own.IsAttackGroundTarget = c.ground;
        own.IsAttackFlyTarget = c.air;
        own.AttackTo(enemy, false);
        EXPECT_EQ(own.AttackTarget() == &enemy, c.expected) << c.whom;
        // An accepted target would otherwise still be set in the next round and could pass for a
        // new acceptance.
        own.RemoveFromAttackTargetList();
    }
}

TEST_F(FightUnitTest, TheNumberOfAttackersOfAUnitIsLimited) {
    FightUnit& enemy = Fighter(1, {90, 40});
    // Takes up every place among the enemy's attackers. They start about 85 away from it, so they
    // are still on their way when the late one asks.
    for (int i = 0; i < P::MaxCountAttackTarget; ++i)
        Fighter(0, {10, 10}).AttackTo(enemy, false);
    FightUnit& late = Fighter(0, {10, 10});
    field.stage.Frames();
    late.AttackTo(enemy, false);
    EXPECT_EQ(late.AttackTarget(), nullptr);
    field.stage.Frames();
    EXPECT_TRUE(late.IsMoving()) << "he comes along";
}

TEST_F(FightUnitTest, ASquadStrikesBackAtItsNearestAttacker) {
    // The cast to a reference throws std::bad_cast if the spawned unit is no FightUnit, so the
    // test fails here and not at some later use.
    auto& own = dynamic_cast<FightUnit&>(field.SpawnSquad(0, "Fighter", {20, 20}));
    FightUnit& far = Fighter(1, {31, 20});
    FightUnit& near = Fighter(1, {30, 20});
    field.stage.Frames(2);
    for (FightUnit* enemy : {&far, &near}) {  // they attack from beyond the distance at which units look for enemies
        // On hold the attackers stay 10 and 11 away from where the squad was placed. The far one
        // attacks first, so a squad that simply took its first attacker would fail the test.
        enemy->SetHoldState();
        enemy->AttackTo(own, false);
    }
    Advance(5.1f);
    for (const engine::Ref<FightUnit>& unit : own.Squad->Units)
        EXPECT_EQ(unit->AttackTarget(), &near);
}

TEST_F(FightUnitTest, OnHoldItFightsWithoutLeavingItsPlace) {
    FightUnit& own = Fighter(0, {20, 20});
    FightUnit& enemy = Fighter(1, {25, 20});
    field.stage.Frames();
    own.SetHoldState();
    enemy.SetHoldState();
    Advance(3);
    EXPECT_EQ(own.Position(), engine::Vec3(20, 20));
    EXPECT_EQ(own.AttackTarget(), &enemy);
    // So far the two stood 5 apart, with own having a target but not stepping towards it. Freed
    // from its hold, the enemy comes near by itself, and own can hit it without moving.
    enemy.UnsetHoldState();
    Advance(6);
    EXPECT_LT(enemy.Health.Hp, enemy.Health.MaxHp);

    // Sends the enemy far away while own still has it as its target. The newcomer at a distance of
    // 1 must then take its place.
    field.Side(1).SetTargetForMovable(enemy, {.target = engine::Vec3(80, 40), .minDistance = 1});
    Advance(4);
    const FightUnit& next = Fighter(1, {21, 20});
    Advance(2);
    EXPECT_EQ(own.AttackTarget(), &next) << "he does not wait for the one who has gone while others beat him";
}

TEST_F(FightUnitTest, CallingBackOneUnitLeavesTheOthersOnHold) {
    FightUnit& first = dynamic_cast<FightUnit&>(field.SpawnSquad(0, "Fighter", {20, 20}));
    field.stage.Frames(2);
    const auto& squad = first.Squad->Units;
    // With a squad of one, the loop at the end would say nothing about the others.
    ASSERT_GT(squad.size(), 1u);
    for (const engine::Ref<FightUnit>& unit : squad)
        unit->SetHoldState();
    first.UnsetHoldState();
    EXPECT_TRUE(field.Side(0).SetTargetForMovable(first, {.target = engine::Vec3(10, 20), .minDistance = 1}));
    Advance(5);
    // One comparison covers both halves: hold is expected to be false for first and true for
    // everyone else.
    for (const engine::Ref<FightUnit>& unit : squad)
        EXPECT_EQ(unit->IsHold(), unit != &first);
}

TEST_F(FightUnitTest, GoesOnToWhereItWasSentAfterAFight) {
    for (const char* record : {"Fighter", "Archer"}) {
        auto& own = field.Spawn<FightUnit>(0, record, {20, 20});
        const engine::Ref<FightUnit> enemy = &Fighter(1, {25, 20});
        field.stage.Frames(2);
        field.Side(0).SetTargetForMovable(
            own, {.target = engine::Vec3(30, 30), .minDistance = 1, .stance = Stance::Attacks});
        // The fight interrupts the walk to (30, 30). After the enemy's death no new order is
        // given, so own has to remember the old one.
        own.AttackTo(*enemy, false);
        enemy->Attack = 0;
        ASSERT_TRUE(field.stage.Until([&] { return !enemy; })) << record;
        Advance(6);
        // The order lets the unit stop 1 away from its goal; the extra 0.01 is for rounding.
        EXPECT_LE(engine::Distance(own.Position(), {30, 30}), 1.01f) << record;
        // Clears the place for the next round, so that the fighter cannot take part in the
        // archer's fight.
        engine::DestroyNow(own.Owner());
    }
}

TEST_F(FightUnitTest, AfterAFightOnlyTheLastOrderCounts) {
    field.Spawn(1, "Castle", {80, 25});
    for (const auto next : {GlobalControlType::AttackCastleEnemy, GlobalControlType::ProtectCastle}) {
        FightUnit& own = Fighter(0, {40, 25});
        const engine::Ref<FightUnit> enemy = &Fighter(1, {42, 25});
        field.stage.Frames(2);
        enemy->Attack = 0;
        const engine::Vec3 before(40, 45);
        field.Side(0).SetTargetForMovable(own, {.target = before, .minDistance = 1, .stance = Stance::Attacks});
        // The global order comes after the walk to before and ahead of the fight, which makes it
        // the last one in force when the enemy dies.
        Command(next, true);
        own.AttackTo(*enemy, false);
        ASSERT_TRUE(field.stage.Until([&] { return !enemy; }));
        Advance(5);
        // Own starts 20 away from before. A unit that took up the old walk after the fight would
        // come closer than 18, while either global order leads it elsewhere.
        EXPECT_GT(engine::Distance(own.Position(), before), 18) << engine::NameOf(next);
        engine::DestroyNow(own.Owner());
    }
}

TEST_F(FightUnitTest, StandsStillWhereNoWayLeadsToItsTarget) {
    FightUnit& own = Fighter(0, {20, 20});
    FightUnit& enemy = Fighter(1, {40, 20});
    // Closes a ring around the enemy: 16 steps of 22.5 degrees make 360. At a radius of 5
    // neighbouring towers stand about 1.95 apart, and obstacles of radius 1.2 overlap at that
    // distance, so no gap is left to walk through.
    for (int i = 0; i < 16; ++i) {
        // The tower stays inactive until its place, radius and carving are set, so the obstacle
        // comes into play complete.
        engine::Object* tower = engine::NewObject("Tower", nullptr, false);
        tower->SetPosition(engine::Vec2{40, 20} + engine::Turned({5, 0}, 22.5f * static_cast<float>(i)));
        auto* obstacle = tower->Add<engine::NavObstacle>();
        obstacle->radius = 1.2f;
        obstacle->carves = true;
        tower->SetActive(true);
    }
    field.stage.Frames(2);
    own.Owner()->Get<FsmAgent>()->IsPause = enemy.Owner()->Get<FsmAgent>()->IsPause = true;
    enemy.SetHoldState();
    own.AttackTo(enemy, true);
    Advance(25);
    int changes = 0;
    std::string shown = own.spineAnimation->CurPlayNameAnimation();
    for (int i = 0; i < 120; ++i) {
        field.stage.Frames();
        // The comparison takes shown by reference and reads it after the exchange, so it sets the
        // former name against the new one. Each switch between standing and walking, for example,
        // would add 1.
        changes += std::exchange(shown, own.spineAnimation->CurPlayNameAnimation()) != shown;
    }
    EXPECT_EQ(own.AttackTarget(), &enemy);
    EXPECT_EQ(changes, 0);
}

TEST_F(FightUnitTest, AllUnitsFollowTheOrdersToAttackAndToDefend) {
    MapObject& castle = field.Spawn(1, "Castle", {80, 25});
    FightUnit& own = Fighter(0, {40, 25});
    FightUnit& stubborn = Fighter(0, {40, 30});
    FightUnit& enemy = Fighter(1, {60, 5});
    field.stage.Frames(2);
    // Exempts this unit from the order to attack the castle, so it must stay without a target
    // while own gets one.
    stubborn.IsIgnoreAttackCastle = true;

    Command(GlobalControlType::AttackCastleEnemy, true);
    EXPECT_EQ(own.AttackTarget(), &castle);
    EXPECT_TRUE(own.IsMoving());
    EXPECT_EQ(stubborn.AttackTarget(), nullptr);
    EXPECT_FALSE(enemy.IsMoving());
    Command(GlobalControlType::AttackCastleEnemy, false);
    EXPECT_EQ(own.AttackTarget(), nullptr);
    EXPECT_FALSE(own.IsMoving());

    Command(GlobalControlType::ProtectCastle, true);
    EXPECT_TRUE(own.IsLockAutoAttack());
    // Relies on RandomSpawnPoint() giving the same point here as it gave for the order; a side
    // with several points would make this check unsteady.
    EXPECT_EQ(own.TargetForMove().Position(), field.Side(0).RandomSpawnPoint());
    Command(GlobalControlType::ProtectCastle, false);
    EXPECT_FALSE(own.IsLockAutoAttack());
    EXPECT_FALSE(own.IsMoving());
}

TEST_F(FightUnitTest, OrdersApplyOnlyToSelectedUnitsIfThereAreAny) {
    const MapObject& castle = field.Spawn(1, "Castle", {80, 25});
    FightUnit& chosen = Fighter(0, {40, 25});
    FightUnit& other = Fighter(0, {40, 30});
    field.stage.Frames(2);
    field.Side(0).Selection.SelectAlone(chosen);

    Command(GlobalControlType::AttackCastleEnemy, true);
    EXPECT_EQ(chosen.AttackTarget(), &castle);
    EXPECT_EQ(other.AttackTarget(), nullptr);
    // The selection changes before the attack is taken back, so chosen has to lose its target
    // without being selected. The order to defend that follows reaches other alone.
    field.Side(0).Selection.SelectAlone(other);
    Command(GlobalControlType::AttackCastleEnemy, false);
    EXPECT_EQ(chosen.AttackTarget(), nullptr) << "an attack ends for all";
    Command(GlobalControlType::ProtectCastle, true);
    EXPECT_FALSE(chosen.IsMoving());
    EXPECT_TRUE(other.IsMoving());

    // With just a worker selected there is no selected fighter, so the order goes to the fighters
    // as if nobody were selected, and chosen takes part again.
    MapObject& worker = field.Spawn(0, "Worker", {20, 5});
    field.stage.Frames();
    field.Side(0).Selection.SelectAlone(worker);
    Command(GlobalControlType::AttackCastleEnemy, true);
    EXPECT_EQ(chosen.AttackTarget(), &castle) << "a worker has no part in it";
}

TEST_F(FightUnitTest, AnAttackOnTheCastleGoesOnAfterEachFight) {
    const MapObject& castle = field.Spawn(1, "Castle", {80, 25});
    auto& own = dynamic_cast<FightUnit&>(field.SpawnSquad(0, "Fighter", {20, 20}));
    const auto allAttack = [&own](const MapObject& target) {
        return std::ranges::all_of(own.Squad->Units, [&](const auto& unit) { return unit->AttackTarget() == &target; });
    };
    field.stage.Frames(2);
    field.Side(0).Selection.SelectAlone(own);
    Command(GlobalControlType::AttackCastleEnemy, true);
    EXPECT_TRUE(allAttack(castle)) << "the others come along with him who is selected";

    Advance(5.1f);  // before game time 5, units don't look for attackers
    // The squad is on its way to the castle by now, so the enemies are placed relative to where it
    // has got to, 7 and 11 further along x.
    const engine::Vec2 place = own.Position();
    const engine::Ref<FightUnit> inTheWay = &Fighter(1, place + engine::Vec2{7, 0}),
                                 far = &Fighter(1, place + engine::Vec2{11, 0});
    field.stage.Frames(2);
    for (const auto& enemy : {inTheWay, far}) {
        enemy->SetHoldState();
        enemy->Attack = 0;
        enemy->AttackTo(own, false);
    }
    ASSERT_TRUE(field.stage.Until([&] { return allAttack(*inTheWay); }));
    // Each death must pass the squad on: from inTheWay to far, and from far back to the castle,
    // since the order to attack it still stands.
    inTheWay->ForceSetHp(0);
    ASSERT_TRUE(field.stage.Until([&] { return allAttack(*far); }));
    far->ForceSetHp(0);
    Advance(2);
    EXPECT_TRUE(allAttack(castle));

    const engine::Ref<FightUnit> last = &Fighter(1, engine::Vec2(own.Position()) + engine::Vec2{7, 0});
    field.stage.Frames(2);
    last->SetHoldState();
    last->Attack = 0;
    ASSERT_TRUE(field.stage.Until([&] { return allAttack(*last); }));
    // Taking the order back in the middle of a fight must leave the fight alone but drop the
    // castle, so after the last enemy's death nobody has a target.
    Command(GlobalControlType::AttackCastleEnemy, false);
    EXPECT_TRUE(allAttack(*last)) << "no fight is broken off";
    last->ForceSetHp(0);
    Advance(2);
    EXPECT_TRUE(std::ranges::none_of(own.Squad->Units, [](const auto& unit) { return unit->AttackTarget(); }))
        << "the order has been taken back";
}

TEST_F(FightUnitTest, HoldingCancelsAMoveThatHasNotBegun) {
    FightUnit& own = Fighter(0, {20, 20});
    field.stage.Frames(2);
    own.MoveToTarget({.target = engine::Vec3(40, 20)});
    // No frame runs between the walk and the hold, so the walk is still waiting to start. The
    // second that follows would be enough to see it begin.
    own.SetHoldState();
    Advance(1);
    EXPECT_NEAR(own.Position().x, 20, 0.1);
}

TEST_F(FightUnitTest, ASquadEndsWithItsLastFighter) {
    auto& first = dynamic_cast<FightUnit&>(field.SpawnSquad(0, "Fighter", {20, 20}));
    // This copy keeps the Squad alive for the loop below, after first and its own pointer are
    // gone.
    const std::shared_ptr<Squad> squad = first.Squad;
    field.stage.Frames(2);
    // No frames run in here, so the loop ends only because ForceSetHp(0) takes a fighter out of
    // Units at once. The squad must count until the last one is out.
    while (!squad->Units.empty()) {
        EXPECT_EQ(field.Side(0).CountSquads(), 1);
        squad->Units.front()->ForceSetHp(0);
    }
    EXPECT_EQ(field.Side(0).CountSquads(), 0);
}

TEST_F(FightUnitTest, OnlyKillsOfThePlayersUnitsCountForQuests) {
    std::string told;
    const auto listening = QuestsManager::Get().onProgress.Subscribe(
        [&](QuestType type, const std::vector<int>&) { told += type == QuestType::killEnemy ? "enemy " : "other "; });
    FightUnit& own = Fighter(0, {20, 20});
    FightUnit& first = Fighter(1, {30, 20});
    FightUnit& second = Fighter(1, {40, 20});
    field.stage.Frames(2);
    // Attackers are entered by hand, so that deaths with a known attacker come about without a
    // fight. Of the three, just first is both an enemy and attacked by a unit of side 0.
    first.Attackers.AddAttackUnit(own);
    own.Attackers.AddAttackUnit(second);
    for (FightUnit* unit : {&first, &second, &own})
        unit->ForceSetHp(0);
    EXPECT_EQ(told, "enemy ") << "nobody attacked the second, and the last is a friend";
}

TEST_F(FightUnitTest, TellsAComputerPlayerOfTheBuildingsThatItFinds) {
    auto& computer = *engine::NewObject("Computer")->Add<PlayerControllerAI>();
    computer.Member = field.Side(1).Member;
    computer.UpdateUpgradeWorker(field.Side(1).UpgradeWorker());
    MapObject& castle = field.Spawn(0, "Castle", {20, 20});
    // This fighter stands 2 away from the scout, so there is an enemy to be seen before any
    // building is near, and it must not be taken for one.
    Fighter(0, {38, 20}).SetHoldState();
    FightUnit& scout = Fighter(1, {40, 20});
    scout.AttachedPlayerController = &computer;
    Advance(1);
    EXPECT_EQ(computer.GetRandomVisibleBuilding(), nullptr);
    // Brings the scout from 20 to 8 away from the castle, close enough to find it.
    scout.SetPos({28, 20});
    Advance(1.5f);
    EXPECT_EQ(computer.GetCountVisibleEnemiesBuildings(), 1);
    EXPECT_EQ(computer.GetRandomVisibleBuilding(), &castle);
}

TEST_F(FightUnitTest, AFlierDropsToTheGroundWhenItDies) {
    auto& flier = field.Spawn<FightUnit>(0, "Gryphon", {20, 20});
    field.stage.Frames(2);
    // The height is in the local position of the object that carries the animation, so that object
    // is watched and not the unit.
    const engine::Ref<engine::Object> body = flier.spineAnimation->Owner();
    const float height = body->LocalPosition().y;
    flier.ForceSetHp(0);
    Advance(0.2f);
    EXPECT_LT(body->LocalPosition().y, height);
}

TEST_F(FightUnitTest, AWaveAttacksItsTargetAgainAfterAPause) {
    MapObject& castle = field.Spawn(0, "Castle", {20, 25});
    FightUnit& enemy = Fighter(1, {60, 25});
    auto* order = enemy.Owner()->Add<AlwaysMoveToAttackTarget>();
    order->Target = &castle;
    Advance(1);
    EXPECT_EQ(enemy.AttackTarget(), &castle);
    enemy.StopAttackCastle();
    // The pause follows with no frame in between; otherwise the component could send the unit to
    // the castle again straight away.
    order->IsPause = true;
    Advance(2);
    EXPECT_EQ(enemy.AttackTarget(), nullptr);
    order->IsPause = false;
    // The component is left to itself here: it has to renew the attack within 1.1 seconds after
    // the pause.
    Advance(1.1f);
    EXPECT_EQ(enemy.AttackTarget(), &castle);
}

}  // namespace
}  // namespace game
