/*
 * Puts a fog of war on a test battlefield and checks what each side gets to see. The fog is built
 * from a JSON template, handed to the map and fitted to its size before anything is spawned. After
 * that the tests move time forward and read the result in two ways: by the layer of an object's
 * owner, and by asking a side whether a place is in its view.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Template.h"
#include "game/map/FogOfWar.h"
#include "game/units/moves/MovableUnitByNavMesh.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

// The component refers to its two sights by the names of the child objects, so a child and the
// matching field have to be renamed together.
constexpr const char* text = R"({
    "name": "Fog",
    "components": [{"type": "FogOfWar", "playerSight": "Sight", "cpuSight": "CpuSight"}],
    "children": [
        {"name": "Sight", "components": [{"type": "PlayerSight"}]},
        {"name": "CpuSight", "components": [{"type": "PlayerSight", "isLocal": false}]}
    ]
})";

TEST(FogOfWarTest, HidesUnitsOutOfSightAndHousesThatNobodyHasFound) {
    Battlefield field;
    const auto source = engine::Template::Read(engine::Json::parse(text), "the fog");
    field.Map().Fog = engine::Instantiate(source->Root().Get<FogOfWar>());
    field.Map().Fog->Fit(field.Map().GetSizeMap());
    const auto isShown = [](const MapObject& object) { return object.Owner()->Layer() == "Units"; };

    auto& scout = field.Spawn<MovableUnitByNavMesh>(0, "Worker", {10, 25});
    const MapObject& enemy = field.Spawn(1, "Worker", {60, 25});
    const MapObject& warehouse = field.Spawn(1, "Warehouse", {60, 29});
    field.stage.Advance(engine::Seconds(1));
    EXPECT_TRUE(isShown(scout));
    EXPECT_FALSE(isShown(enemy));
    EXPECT_FALSE(isShown(warehouse));
    EXPECT_FALSE(field.Side(0).InViewArea({60, 25}));
    EXPECT_TRUE(field.Side(1).InViewArea({60, 25})) << "the others see with their own eyes";

    // From here the enemy is about 1.4 units away and the warehouse about 3.2, while both were
    // some 50 units away before.
    scout.SetPos({59, 26});
    field.stage.Advance(engine::Seconds(1));
    EXPECT_TRUE(isShown(enemy));
    EXPECT_TRUE(isShown(warehouse));

    scout.SetPos({10, 25});
    field.stage.Advance(engine::Seconds(1));
    EXPECT_FALSE(isShown(enemy));
    EXPECT_TRUE(isShown(warehouse)) << "it is known from now on";
    EXPECT_TRUE(field.Side(0).InViewArea({60, 25})) << "so his player may build there";
}

TEST(FogOfWarTest, APlayerKnowsTheLandAroundHisCastle) {
    Battlefield field;
    const auto source = engine::Template::Read(engine::Json::parse(text), "the fog");
    field.Map().Fog = engine::Instantiate(source->Root().Get<FogOfWar>());
    field.Map().Fog->Fit(field.Map().GetSizeMap());
    field.Spawn(0, "Castle", {12, 25});
    field.stage.Advance(engine::Seconds(1));
    // This place is about 16.3 units from the castle, and the next one is 38, so the known land
    // has to end somewhere between the two.
    EXPECT_TRUE(field.Side(0).InViewArea({22.5f, 37.5f})) << "with his first mines";
    EXPECT_FALSE(field.Side(0).InViewArea({50, 25}));
}

}  // namespace
}  // namespace game
