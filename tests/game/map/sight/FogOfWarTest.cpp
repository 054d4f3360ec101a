/*
 * Checks what the fog lets a player see and act on: which objects are shown, which places count as
 * in view and what a tower may shoot at. A test makes a Battlefield, lays the fog on its map and
 * only then spawns objects, because the fog is fitted to the map. It then lets the stage's clock
 * run so that sight can catch up. Visibility is read in two ways: IsShown looks at an object's
 * layer, while InViewArea asks about a place on behalf of one side.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Template.h"
#include "game/map/sight/FogOfWar.h"
#include "game/map/towers/ProtectBuild.h"
#include "game/units/fight/FightUnit.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

// playerSight and cpuSight refer to the two children by name, so a child and its reference must be
// renamed together.
constexpr const char* text = R"({
    "name": "Fog",
    "components": [{"type": "FogOfWar", "playerSight": "Sight", "cpuSight": "CpuSight"}],
    "children": [
        {"name": "Sight", "components": [{"type": "PlayerSight"}]},
        {"name": "CpuSight", "components": [{"type": "PlayerSight", "isLocal": false}]}
    ]
})";

void LayFog(const Battlefield& field) {
    const auto source = engine::Template::Read(engine::Json::parse(text), "the fog");
    field.Map().Fog = engine::Instantiate(source->Root().Get<FogOfWar>());
    field.Map().Fog->Fit(field.Map().GetSizeMap());
}

// An object counts as shown only while its owner is on the layer "Units"; on another layer it
// counts as hidden.
bool IsShown(const MapObject& object) { return object.Owner()->Layer() == "Units"; }

TEST(FogOfWarTest, HidesUnitsOutOfSightAndHousesThatNobodyHasFound) {
    Battlefield field;
    LayFog(field);

    auto& scout = field.Spawn<MovableUnitByNavMesh>(0, "Worker", {10, 25});
    const MapObject& enemy = field.Spawn(1, "Worker", {60, 25});
    const MapObject& warehouse = field.Spawn(1, "Warehouse", {60, 29});
    field.stage.Advance(engine::Seconds(1));
    EXPECT_TRUE(IsShown(scout));
    EXPECT_FALSE(IsShown(enemy));
    EXPECT_FALSE(IsShown(warehouse));
    EXPECT_FALSE(field.Side(0).InViewArea({60, 25}));
    EXPECT_TRUE(field.Side(1).InViewArea({60, 25})) << "the others see with their own eyes";

    // Puts the scout about 1.4 from the enemy and 3.2 from the warehouse, so one look finds both.
    scout.SetPos({59, 26});
    field.stage.Advance(engine::Seconds(1));
    EXPECT_TRUE(IsShown(enemy));
    EXPECT_TRUE(IsShown(warehouse));

    scout.SetPos({10, 25});
    field.stage.Advance(engine::Seconds(1));
    EXPECT_FALSE(IsShown(enemy));
    EXPECT_TRUE(IsShown(warehouse)) << "it is known from now on";
    EXPECT_TRUE(field.Side(0).InViewArea({60, 25})) << "so his player may build there";
}

TEST(FogOfWarTest, ThePlayerSeesTheLandAroundHisCastle) {
    Battlefield field;
    LayFog(field);
    field.Spawn(0, "Castle", {12, 25});
    field.stage.Advance(engine::Seconds(1));
    EXPECT_TRUE(field.Side(0).InViewArea({22.5f, 37.5f})) << "with his first mines";
    EXPECT_FALSE(field.Side(0).InViewArea({50, 25}));
    // Walks east in steps of 0.1 until the next step is out of view, so edge ends as the last
    // visible place, whatever the castle's sight radius is.
    float edge = 22.5f;
    while (field.Map().Fog->InViewArea(field.Side(0), {edge + 0.1f, 25}))
        edge += 0.1f;
    // The order matters: the same place, 4.9 beyond the edge, is unknown here and known two checks
    // later, because the query at the edge itself comes in between.
    EXPECT_FALSE(field.Side(0).InViewArea({edge + 4.9f, 25}));
    EXPECT_TRUE(field.Side(0).InViewArea({edge, 25}));
    EXPECT_TRUE(field.Side(0).InViewArea({edge + 4.9f, 25}))
        << "once somebody has looked there, a little more is known";
    EXPECT_FALSE(field.Side(0).InViewArea({edge + 5.1f, 25}));
}

TEST(FogOfWarTest, TowersShootOnlyAtExploredPlaces) {
    Battlefield field;
    LayFog(field);
    auto& tower = field.Spawn<ProtectBuild>(0, "GunTower", {30, 25});
    const MapObject& enemy = field.Spawn(1, "Warehouse", {48, 25});
    field.stage.Frames(3);
    // The warehouse is 18 away, so with a radius of 25 only the missing sight can hold the tower
    // back. The worker spawned later stands 3.6 from the warehouse and supplies that sight.
    tower.RadiusAttack = 25;  // farther than the tower can see
    field.stage.Advance(engine::Seconds(4));
    EXPECT_EQ(enemy.Health.DeltaHp(), 1);
    field.Spawn(0, "Worker", {46, 28});
    field.stage.Advance(engine::Seconds(4));
    EXPECT_LT(enemy.Health.DeltaHp(), 1);
}

TEST(FogOfWarTest, AnEnemyThatAnAllyFightsIsVisible) {
    Battlefield field(3);
    LayFog(field);
    // Sides 0 and 1 now share a team, while the enemy belongs to side 2.
    field.Side(1).Member->Team = field.Side(0).Member->Team;
    auto& friendly = field.Spawn<FightUnit>(1, "Fighter", {60, 25});
    auto& enemy = field.Spawn<FightUnit>(2, "Fighter", {85, 25});
    field.stage.Advance(engine::Seconds(0.5f));
    // Looks before the order to attack, which shows that an ally standing 25 away isn't enough to
    // reveal the enemy.
    EXPECT_FALSE(IsShown(enemy));
    friendly.AttackTo(enemy, false);
    field.stage.Advance(engine::Seconds(1));
    EXPECT_TRUE(IsShown(enemy));
}

}  // namespace
}  // namespace game
