#include "framework/quests/leagues/LeagueData.h"

namespace framework::leagues {

LeagueData::LeagueData(engine::JsonView json)
    : enabled(json["enabled"].Bool()),
      invalidateInterval(json["invalidate_interval"].Long()),
      firstRewardDelay(json["first_reward_delay"].Long()),
      ongoingRewardDelay(json["ongoing_reward_delay"].Long()),
      playerCountInLeague(json["league_player_count"].Int()) {
    if (json["league_fake_players"].IsArray())
        for (const auto& [name, player] : json["league_fake_players"].Items())
            fakePlayers.push_back({.Id = player["player_id"].Text(),
                                   .Nick = player["nick"].Text(),
                                   .Icon = player["icon"].Text(),
                                   .Country = player["country"].Text(),
                                   .League = player["league"].Long(),
                                   .RegisterDate = player["time"].Long(),
                                   .Score = player["score"].Double()});
}

}  // namespace framework::leagues
