/*
 * Loads the real maps and arena settings and checks that they can be played: places are connected,
 * leagues have creeps, and water can be crossed just by bridge. Maps are set down 1000 units away,
 * so their ground does not mix with the battlefield's own. Frames are run after obstacles change
 * and before paths are asked for, so that navigation can take up the new state.
 */
#include <algorithm>
#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/core/App.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Template.h"
#include "engine/paths/NavObstacle.h"
#include "engine/paths/Navigation.h"
#include "game/arena/ArenaConfig.h"
#include "game/arena/ArenaManager.h"
#include "game/common/GameMessages.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/map/MapContent.h"
#include "game/map/ground/BarredGround.h"
#include "game/map/places/PlaceForCave.h"
#include "game/start/LoadGameData.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

TEST(MapsTest, AllStartingPlacesAndMinesAreConnected) {
    // Ordinary castles, arenas and tutorials are gathered into one copied list, which leaves the
    // configuration unchanged.
    const auto castlesOf = [] {
        const CastlesConfig& config = *P::Get().castlesConfig;
        std::vector<MetaCastle> castles = config.MetaCastles;
        castles.insert(castles.end(), config.Arenas.begin(), config.Arenas.end());
        castles.insert(castles.end(), config.Tutorials.begin(), config.Tutorials.end());
        return castles;
    };
    BattleDefinition definition;
    definition.CastleConfig.CavesCapacity = {1, 1, 1, 1, 1, 1};
    Battlefield field(2, {}, definition);
    // A real tower is spawned to lend its obstacle's centre and radius to the bare towers that are
    // put on the bridges below.
    const auto& tower = *field.Spawn(0, "GunTower", {50, 25}).Owner()->Get<engine::NavObstacle>();
    for (const MetaCastle& castle : castlesOf()) {
        const std::string address = "templates/maps/content_" + std::to_string(castle.MapId);
        SCOPED_TRACE(address);
        const auto source = engine::Assets::Get().LoadNow<engine::Template>(address);
        // The map is created far away from the battlefield's own ground, and at another depth.
        const engine::Vec3 away{1000, 0, 100};
        engine::Object* map = engine::Instantiate(&source->Root(), away);
        ASSERT_TRUE(map->Get<MapContent>());
        field.stage.Frames(2);

        // All paths start at the first place found. If it reaches both B and C, then B and C are
        // connected through it, so not every pair has to be tried.
        std::optional<engine::Vec3> first;
        for (const auto& player : MainGameData::Get().MapPlayerPresetData->Find(castle.SpawnPresetId).PlayerPresets)
            for (const auto& entry : player.MapSpawnPreset.listPreset) {
                const engine::Vec3 place = away + entry.position;
                const std::string who = entry.spawnMapObjectName.NameObject() + " at " +
                                        std::to_string(entry.position.x) + ", " + std::to_string(entry.position.y);
                if (!first)
                    first = place;
                // There must be ground to stand on within half a unit of the place.
                EXPECT_TRUE(engine::Navigation::Get().Nearest(place, 0.5f)) << who << " stands in something";
                // A path that ends in any other way than Complete counts as cut off.
                EXPECT_EQ(engine::Navigation::Get().Find(*first, place).end, engine::Path::End::Complete)
                    << who << " is cut off";
            }
        const auto mines = map->GetBelow<PlaceForCave>();
        // The map must offer as many mines as the castle's configuration has capacities.
        EXPECT_EQ(mines.size(), castle.CavesCapacity.size());
        for (const PlaceForCave* mine : mines)
            EXPECT_EQ(engine::Navigation::Get().Find(*first, mine->Position()).end, engine::Path::End::Complete)
                << mine->Owner()->name << " is cut off";

        // Even with a tower on every bridge, units can still cross.
        for (const float along : {-3.0f, 0.0f, 3.0f}) {
            // One round puts a tower on each bridge at the same offset: 3 units to the left of its
            // middle, on it, or 3 units to the right.
            std::vector<engine::Object*> towers;
            for (const engine::Object* one : map->Child("StaticItem")->Children())
                if (one->name == "Bridge") {
                    towers.push_back(engine::NewObject("Tower"));
                    // The tower needs the map's depth of 100, as the map does not lie at the depth
                    // of the battlefield.
                    towers.back()->SetPosition({one->Position().x + along, one->Position().y, away.z});
                    auto* walls = towers.back()->Add<engine::NavObstacle>();
                    walls->center = tower.center;
                    walls->radius = tower.radius;
                    walls->carves = true;
                }
            field.stage.Frames(2);
            for (const PlaceForCave* mine : mines)
                EXPECT_EQ(engine::Navigation::Get().Find(*first, mine->Position()).end, engine::Path::End::Complete)
                    << mine->Owner()->name << " is cut off by towers " << along << " beside the bridges' middle";
            // The towers go at once, so that the next offset starts with clear bridges.
            for (engine::Object* each : towers)
                engine::DestroyNow(each);
        }
        // The next map is put at the same spot, so this one has to be gone before, or their
        // grounds would overlap.
        engine::DestroyNow(map);
    }
}

// A quest asks the player to kill creeps, and its button leads to the arena.
TEST(MapsTest, EachLeagueHasAnArenaWithCreeps) {
    const Battlefield field;
    // The arena's id leads to its castle configuration, and from there to the preset of players.
    // One player of the neutral team is enough to count as creeps.
    const auto hasCreeps = [](std::int64_t arena) {
        const int seats = ArenaManager::FindCastleConfigById(arena).SpawnPresetId;
        return std::ranges::count(MainGameData::Get().MapPlayerPresetData->Find(seats).PlayerPresets,
                                  TeamNumber::Neutrals, &MapPlayerPreset::Player::TeamNumber) > 0;
    };
    for (const ArenaProgress& league : P::Get().arenaConfig->LeaguesNormal)
        EXPECT_TRUE(std::ranges::any_of(league.IdArenaCastle, hasCreeps)) << "league " << league.League;
}

TEST(MapsTest, NobodyWalksOnWaterButOverItsBridges) {
    Battlefield field;
    const auto ford = engine::Assets::Get().LoadNow<engine::Template>("templates/maps/content_5");
    const engine::Vec2 away{1000, 0};
    const engine::Object* map = engine::Instantiate(&ford->Root(), engine::Vec3(away));
    const auto canStand = [](engine::Vec2 place) { return engine::Navigation::Get().Nearest(place, 0.3f).has_value(); };
    const engine::Object* bridge = nullptr;
    // If there are several bridges, the last one is kept, and the offsets below are measured from
    // its middle.
    for (const engine::Object* one : map->Child("StaticItem")->Children())
        if (one->name == "Bridge")
            bridge = one;
    ASSERT_TRUE(bridge);
    const engine::Vec2 middle = bridge->Position();
    EXPECT_TRUE(canStand(middle)) << "on the bridge";
    // The point is 1.7 units off the bridge's middle and in the water. Going 3.5 units further to
    // the left at the same height reaches the bank.
    EXPECT_FALSE(canStand(middle + engine::Vec2{0, -1.7f})) << "beside it";
    EXPECT_TRUE(canStand(middle + engine::Vec2{-3.5f, -1.7f})) << "on the bank";

    const auto* barred = map->GetBelow<BarredGround>().front();
    field.stage.Frames(2);
    EXPECT_FALSE(barred->Owner()->IsActive());
    // The ground has to appear during this call, as no frame is run before the check.
    Publish(HighLightNotWalkableMsg(true));
    EXPECT_TRUE(barred->Owner()->IsActive()) << "while he places somebody";
    std::vector<engine::Mesh> stripes;
    barred->Build(stripes);
    int shown = 0;
    // Four corners make one stripe, and the first and the last of them lie diagonally opposite, so
    // half their sum is the stripe's middle.
    for (std::size_t i = 0; i < stripes.front().corners.size(); i += 4) {
        const engine::Vec2 from = stripes.front().corners[i].position, to = stripes.front().corners[i + 3].position;
        if (to.y - from.y < 1.5f)
            continue;  // a short stripe along the water's edge
        ++shown;
        // The corners are relative to the map, so its offset is added before navigation is asked.
        EXPECT_FALSE(canStand(away + (from + to) * 0.5f)) << (from + to).x / 2 << " " << (from + to).y / 2;
    }
    // Without this, the loop could skip all the stripes and the test would still pass.
    EXPECT_GT(shown, 20);
}

}  // namespace
}  // namespace game
