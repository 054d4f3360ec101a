#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/data/Records.h"
#include "game/arena/ArenaConfig.h"

namespace game {
namespace {

TEST(ArenaConfigTest, DistinguishesAMissingNumberFromZero) {
    const engine::Json json = engine::Json::parse(R"({
        "leagues": [{"league": 1, "points": 100}, {"league": 3, "id_arena_castle": [4]}],
        "leaguetogetbadge": 0, "infinity_energy": true, "season": "2024-05-01T00:00:00"
    })");
    ArenaConfig config;
    engine::JsonReader(json, "arena").Any(config);
    EXPECT_EQ(config.LeagueToGetBadge, 0);
    EXPECT_EQ(config.VictoriesToGetReward, std::nullopt) << "not after 0 victories, but never";
    EXPECT_EQ(config.GetLeague(3)->IdArenaCastle.front(), 4);
    EXPECT_EQ(config.GetLeague(2), nullptr);
}

}  // namespace
}  // namespace game
