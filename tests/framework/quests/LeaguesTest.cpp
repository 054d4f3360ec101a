/*
 * Reads league rules from server JSON, then writes a player's state as a record and reads it back,
 * to show which parts a save carries.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/data/Records.h"
#include "framework/quests/leagues/LeagueData.h"
#include "framework/quests/leagues/State.h"

namespace framework::leagues {
namespace {

TEST(LeaguesTest, RulesComeFromTheServerAndRewardsFromTheSave) {
    const engine::Json json{
        {"enabled", true},
        {"invalidate_interval", 60},
        {"league_player_count", 20},
        {"league_fake_players", {{{"player_id", "b1"}, {"nick", "Rowan"}, {"league", 2}, {"score", 12.5}}}}};
    const LeagueData rules{engine::JsonView(json)};
    EXPECT_TRUE(rules.enabled);
    EXPECT_EQ(rules.playerCountInLeague, 20);
    ASSERT_EQ(rules.fakePlayers.size(), 1u);
    EXPECT_EQ(rules.fakePlayers.front().Nick, "Rowan");
    EXPECT_EQ(rules.fakePlayers.front().Score, 12.5);
    // Rules read from a null document leave the leagues switched off.
    EXPECT_FALSE(LeagueData(engine::JsonView(engine::Json())).enabled);

    State state;
    state.RewardTakenCount = 3;
    state.RewardTime = 1'900'000'000;
    state.IsLeaguesActivated = true;
    // The list gets a player before saving. Otherwise the last check, that it comes back empty,
    // would hold even if saves did carry it.
    state.PlayersList = rules.fakePlayers;
    const engine::Json save = engine::WriteRecord(state);
    State read;
    engine::ReadRecord(save, read, "state");
    EXPECT_EQ(read.RewardTakenCount, 3);
    EXPECT_EQ(read.RewardTime.Value(), 1'900'000'000);
    EXPECT_TRUE(read.IsLeaguesActivated);
    EXPECT_TRUE(read.PlayersList.empty());
}

}  // namespace
}  // namespace framework::leagues
