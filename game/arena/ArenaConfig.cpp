#include "game/arena/ArenaConfig.h"

#include <algorithm>
#include <string>

#include "engine/base/Archive.h"
#include "engine/base/Error.h"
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
    if (LeaguesNormal.empty())
        throw engine::Error("leagues is empty");
    for (const ArenaProgress& league : LeaguesNormal)
        if (league.IdArenaCastle.empty())
            throw engine::Error("league " + std::to_string(league.League) + " has no castle");
    if (WinChestResetTime > foundation::DateUtils::SecondsInWeek)  // the save remembers until when he waits
        throw engine::Error("win_chest_reset_time: expected at most a week");
    if (RatingLimitMin > LeaguesNormal.front().Points)
        throw engine::Error("rating_limit_min: nobody would begin in the first league");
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
