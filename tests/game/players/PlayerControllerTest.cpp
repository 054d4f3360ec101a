#include <gmock/gmock.h>

#include "engine/objects/Instantiate.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/players/PlayerController.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

using testing::ElementsAre;

TEST(PlayerControllerTest, ACardBringsASquad) {
    std::vector<std::string> spawned;
    Battlefield field;
    PlayerController& side = field.Side(0);
    side.onSpawned.Connect(&side, [&](const ModelSpawnMapObject& model) { spawned.push_back(model.name); });

    auto& first = dynamic_cast<FightUnit&>(field.SpawnSquad(0, "Fighter", {20, 30}));
    EXPECT_THAT(spawned, ElementsAre("Fighter"));
    ASSERT_EQ(side.CountSquads(), 1);
    std::vector<float> heights;
    for (const auto& unit : side.Squads().front()->Units) {
        heights.push_back(unit->Position().y);
        EXPECT_EQ(unit->Squad, first.Squad);
    }
    EXPECT_THAT(heights, ElementsAre(30, 28.5f, 27));

    field.Spawn(0, "Fighter", {20, 10});
    EXPECT_EQ(side.CountSquads(), 1) << "one alone is no squad of a card";
    EXPECT_EQ(spawned.size(), 1u);

    for (const auto& unit : std::vector(side.Squads().front()->Units))
        engine::DestroyNow(unit->Owner());
    EXPECT_EQ(side.CountSquads(), 0);
}

TEST(PlayerControllerTest, CountsItsObjectsByKind) {
    std::vector<const MapObject*> ended;
    Battlefield field(3);
    PlayerController& side = field.Side(0);
    MapObject& fighter = field.Spawn(0, "Fighter", {10, 10});
    const MapObject& spearman = field.Spawn(0, "Spearman", {12, 10});
    const MapObject& enemy = field.Spawn(2, "Fighter", {30, 10});
    EXPECT_EQ(side.GetCountsObject("FightUnit"), 2);
    EXPECT_EQ(side.GetCountsObjectById(spearman.idInConfig), 1) << "though it is not the first of its kind";
    EXPECT_EQ(side.GetCountsObject("Castle"), 0);
    EXPECT_EQ(side.FindObjectBySpawnId(spearman.spawnId, true), &spearman);
    EXPECT_EQ(side.FindObjectBySpawnId(spearman.spawnId, false), nullptr);
    EXPECT_EQ(side.FindObjectBySpawnId(enemy.spawnId, false), &enemy);

    side.onDestroyObject.Connect(&side, [&](MapObject& object) { ended.push_back(&object); });
    field.stage.Frames(2);
    fighter.ForceSetHp(0);
    EXPECT_THAT(ended, ElementsAre(&fighter));
    EXPECT_EQ(side.GetCountsObject("FightUnit"), 1);
}

TEST(PlayerControllerTest, SendsOnlyUnitsThatCanReachTheTarget) {
    Battlefield field;
    auto& fighter = field.Spawn<FightUnit>(0, "Fighter", {10, 10});
    field.stage.Frames(3);
    fighter.SetHoldState();
    EXPECT_FALSE(field.Side(0).SetTargetForMovable(fighter, {.target = engine::Vec3{20, 10}})) << "he stays";
    EXPECT_FALSE(
        field.Side(0).SetTargetForMovable(fighter, {.target = engine::Vec3{500, 500}, .stance = Stance::Obeys}));
    EXPECT_TRUE(fighter.IsHold());
    fighter.UnsetHoldState();
    EXPECT_TRUE(field.Side(0).SetTargetForMovable(fighter, {.target = engine::Vec3{20, 10}, .minDistance = 1}));
    field.stage.Advance(engine::Seconds(6));
    EXPECT_NEAR(fighter.Position().x, 20, 1.5);
}

}  // namespace
}  // namespace game
