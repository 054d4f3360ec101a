#include <gtest/gtest.h>

#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "game/battle/BattleManager.h"
#include "game/battle/GameOverController.h"
#include "game/common/GameMessages.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/castles/CastleAgesModel.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/map/Castle.h"
#include "game/map/places/PlaceForUnit.h"
#include "game/map/towers/ProtectBuild.h"
#include "game/start/LoaderController.h"
#include "game/units/HpMapObject.h"
#include "game/units/UpgradeWorker.h"
#include "game/units/fight/FightUnit.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

using engine::Seconds;

class CastleTest : public testing::Test {
protected:
    CastleTest() { engine::NewObject("Loaders")->Add<LoaderController>(); }

    int CountGuns() const { return static_cast<int>(own.Owner()->GetBelow<ProtectBuild>(false).size()); }
    const CastleAgesModel& Age(int age) const { return P::Get().config->Collections.CastleAgesModel[age]; }

    Battlefield field;
    Castle& own = field.Spawn<Castle>(0, "Castle", {12, 25});
    Castle& enemy = field.Spawn<Castle>(1, "Castle", {88, 25});
};

TEST_F(CastleTest, TheBattleEndsWhenThePlayersOwnCastleFalls) {
    field.stage.Advance(Seconds(1));
    enemy.DecrementHp(enemy.Health.Hp, false);
    field.stage.Advance(Seconds(2));
    EXPECT_TRUE(BattleManager::IsRunning()) << "the goals decide about the enemy's";
    EXPECT_TRUE(enemy.Exists()) << "its ruin stays";

    own.DecrementHp(own.Health.Hp, false);
    field.stage.Advance(Seconds(1));
    EXPECT_TRUE(BattleManager::IsRunning()) << "its player sees it fall";
    field.stage.Advance(Seconds(0.5f));
    EXPECT_EQ(BattleManager::BattleState(), game::BattleState::Ended);
    EXPECT_EQ(GameOverController::Get().Status(), GameOverStatus::CastleDestroyed);
}

TEST_F(CastleTest, AnUpgradeDoesNotRepairADestroyedCastle) {
    field.stage.Frames(2);
    enemy.DecrementHp(enemy.Health.Hp, false);
    Publish(UpdateUpgradesMsg({enemy.idInConfig}, enemy.PlayerId));
    EXPECT_EQ(enemy.Health.Hp, 0) << "its enemy could never win";
}

TEST_F(CastleTest, HasTheGunsOfItsAge) {
    field.stage.Advance(Seconds(1.5f));
    EXPECT_EQ(CountGuns(), Age(0).CountSlots);

    field.Side(0).Start(field.Side(0).Ages.UpgradeCastleToAge(2));
    field.stage.Advance(Seconds(3));
    EXPECT_EQ(CountGuns(), Age(2).CountSlots);
    own.UpdateParams(Age(2));
    EXPECT_EQ(CountGuns(), Age(2).CountSlots);

    own.DecrementHp(own.Health.Hp, false);
    field.stage.Frames();
    EXPECT_EQ(CountGuns(), 0) << "a ruin does not shoot";
}

TEST_F(CastleTest, ShootsAtEnemiesInRange) {
    MapObject& near = field.Spawn(1, "Ogre", {18, 25});
    MapObject& away = field.Spawn(1, "Ogre", {40, 25});
    field.stage.Advance(Seconds(5));
    EXPECT_LT(near.Health.Hp, near.Health.MaxHp);
    EXPECT_EQ(away.Health.Hp, away.Health.MaxHp);
}

TEST_F(CastleTest, AUnitThatIsSentToAPostStaysThere) {
    auto& guard = field.Spawn<FightUnit>(0, "Fighter", {25, 25});
    field.stage.Frames(2);
    guard.AttackTargetMapObject(enemy);
    field.stage.Advance(Seconds(1));
    field.Side(0).Selection.SelectAlone(guard);
    PlaceForUnit& post = *own.Owner()->GetBelow<PlaceForUnit>().front();
    post.MouseDown();
    const auto isThere = [&] { return engine::Distance(guard.Position(), post.Position()) < 0.5f; };
    ASSERT_TRUE(field.stage.Until(isThere, Seconds(20)));
    field.stage.Advance(Seconds(3));
    EXPECT_TRUE(isThere()) << "he was on his way to the enemy's castle before";
}

TEST_F(CastleTest, APostIsFreeAgainIfItsGuardStopsOnTheWay) {
    PlaceForUnit& post = *own.Owner()->GetBelow<PlaceForUnit>().front();
    FightUnit* guards[] = {&field.Spawn<FightUnit>(0, "Fighter", {30, 25}),
                           &field.Spawn<FightUnit>(0, "Fighter", {25, 25})};
    field.stage.Frames(3);
    for (FightUnit* guard : guards) {
        field.Side(0).Selection.SelectAlone(*guard);
        post.MouseDown();
        field.stage.Advance(Seconds(1));
        if (guard == guards[0])
            guard->SetHoldState();
        field.stage.Advance(Seconds(1));
    }
    field.stage.Advance(Seconds(8));
    EXPECT_LT(engine::Distance(guards[1]->Position(), post.Position()), 0.5f);
}

TEST_F(CastleTest, ItsPermanentAbilitiesWorkFromTheStart) {
    own.Effects.EffectModels = field.Find("SupportTower").unitEffects;  // this ability heals units nearby
    auto& hurt = field.Spawn<MapObject>(0, "Fighter", {15, 25});
    field.stage.Frames(2);
    hurt.DecrementHp(hurt.Health.Hp / 2, false);
    const float hp = hurt.Health.Hp;
    field.stage.Advance(Seconds(8));
    EXPECT_GT(hurt.Health.Hp, hp);
}

TEST_F(CastleTest, ShowsThatItIsAttackedWhenItIsHit) {
    field.stage.Frames(3);
    EXPECT_FALSE(own.hpMapObject->Owner()->IsActive()) << "the screen shows it whole";
    std::vector<bool> rings;
    own.OnShowAttackRing.Connect(&own, [&](bool isShown) { rings.push_back(isShown); });
    MapObject& ogre = field.Spawn(1, "Ogre", {60, 25});
    own.Attackers.AddAttackUnit(ogre);
    EXPECT_TRUE(rings.empty()) << "it is still far away";
    own.DecrementHp(1, true);
    own.DecrementHp(1, true);
    own.Attackers.RemoveAttackUnit(&ogre);
    EXPECT_EQ(rings, (std::vector<bool>{true, false}));
    EXPECT_TRUE(own.hpMapObject->Owner()->IsActive());
}

TEST_F(CastleTest, TheAgeSetByTheMapIsAppliedOnce) {
    Castle& old = field.Spawn<Castle>(1, "Castle", {70, 25});
    field.Side(1).UpgradeWorker()->RewriteUpgradableParam(old.spawnId, {{UpgradableParam::CastleAge, "1"}});
    field.stage.Advance(Seconds(1));
    EXPECT_EQ(field.Side(1).CastleLevel(), 1);
    old.UpdateAllParameters(true);
    field.stage.Advance(Seconds(1));
    EXPECT_EQ(field.Side(1).CastleLevel(), 1);
}

TEST_F(CastleTest, SuddenDeathDamagesEachCastleByAShareOfTheAverage) {
    field.stage.Frames(2);
    own.SetHp(1000, false, false);
    own.Health.MaxHp = 1000;
    enemy.Health.MaxHp = 3000;
    Publish(EmptyMsg(MessageID::SuddenDead));
    field.stage.Advance(Seconds(1.5f));
    const float step = 2000 * static_cast<float>(P::Get().config->Data.SuddenPercentDecrementHp);
    EXPECT_NEAR(1000 - own.Health.Hp, 2 * step, 0.1f);
}

TEST_F(CastleTest, InSuddenDeathTheCastleWithTheStrongerArmyFallsLast) {
    field.SpawnSquad(0, "Fighter", {20, 20});
    field.stage.Frames(2);
    for (Castle* castle : {&own, &enemy})
        castle->SetHp(1, false, false);
    Publish(EmptyMsg(MessageID::SuddenDead));
    field.stage.Advance(Seconds(1.5f));
    EXPECT_GT(own.Health.Hp, 0);
    EXPECT_EQ(enemy.Health.Hp, 0);
    field.stage.Advance(Seconds(2));
    EXPECT_EQ(own.Health.Hp, 0) << "where a fall decides nothing, hunger goes on";
}

}  // namespace
}  // namespace game
