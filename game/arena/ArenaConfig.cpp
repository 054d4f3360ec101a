#include "game/arena/ArenaConfig.h"

#include <algorithm>
#include <string>

#include "engine/base/Archive.h"
#include "engine/base/Faults.h"
#include "foundation/DateUtils.h"

namespace game {

void ArenaProgress::Describe(engine::Archive& archive) {
    archive("league", League)("points", Points)("fsm_weights_preset_id", fsmWeightsPresetId)("gold", Gold)(
        "perk_point", PerkPoint)("bp_experience", BpExperience)("id_arena_castle", IdArenaCastle)(
        "chest_wave", ChestWave)("wood_chest", WoodChest)("silver_chest", SilverChest)("gold_chest", GoldChest)(
        "ads_chest", AdsChest)("free_chest", FreeChest)("subscribe_chest", SubscribeChest)("real_chest", RealChest);
}

void ArenaConfig::Describe(engine::Archive& archive) {
    archive("leagues", LeaguesNormal)("tutorial_leagues", TutorialLeagues)("LeagueToGetBadge", LeagueToGetBadge)(
        "top_league_badge_enabled", TopLeagueBadgeEnabled)("reward_for_victories", RewardForVictories)(
        "reward_for_leagues", RewardForLeagueProgression)("victories_to_get_reward", VictoriesToGetReward)(
        "victories_to_get_first_reward", VictoriesToGetFirstReward)("infinity_energy", InfiniteEnergy)(
        "win_chest_timer_enabled", WinChestTimerEnabled)("win_chest_reset_time", WinChestResetTime)(
        "offline_battles_alert_interval", OfflineBattlesAlertInterval)("history_enabled", BattleHistoryEnabled)(
        "battle_history_limit", BattleHistoryLimit)("quick_match_rating_range", QuickMatchRatingRange)(
        "quick_match_search_time", QuickMatchSearchTime)("rating_limit_min", RatingLimitMin);
}

void ArenaConfig::Check() const {
    constexpr int mostPoints = 1'000'000;  // more than anybody can win
    engine::Faults faults;
    faults.NotEmpty("leagues", LeaguesNormal);
    for (std::size_t i = 0; i < LeaguesNormal.size(); ++i) {
        const ArenaProgress& league = LeaguesNormal[i];
        const std::string field = engine::Faults::At("leagues", i);
        const auto number = static_cast<int>(i) + 1;
        faults.Within(field + ".league", league.League, number, number);
        faults.NotEmpty(field + ".id_arena_castle", league.IdArenaCastle);
        const std::int64_t least = i > 0 ? std::int64_t{LeaguesNormal[i - 1].Points} + 1 : 0;
        faults.Within(field + ".points", league.Points, least, mostPoints);
    }
    // A player's save keeps the end of his waiting time, so correcting this value later wouldn't shorten it.
    faults.Within("win_chest_reset_time", WinChestResetTime, 0, foundation::DateUtils::SecondsInWeek);
    if (!LeaguesNormal.empty())  // a higher minimum would lift new players above the start of the first league
        faults.Within("rating_limit_min", RatingLimitMin, 0, LeaguesNormal.front().Points);
    faults.Throw();
}

std::vector<const framework::IPVPArenaLeagueConfiguration*> ArenaConfig::Leagues() const {
    std::vector<const framework::IPVPArenaLeagueConfiguration*> leagues;
    for (const ArenaProgress& league : LeaguesNormal)
        leagues.push_back(&league);
    return leagues;
}

const ArenaProgress* ArenaConfig::GetLeague(int league) const {
    const auto found = std::ranges::find(LeaguesNormal, league, &ArenaProgress::League);
    return found == LeaguesNormal.end() ? nullptr : &*found;
}

}  // namespace game
