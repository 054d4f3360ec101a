#include "framework/arena/PVPArenaSeasonState.h"

#include <algorithm>

#include "engine/base/Text.h"

namespace framework {

void PVPArenaSeasonState::Describe(engine::Archive& archive) {
    archive("pending_rewards", pendingLeagueRewards)("received_rewards", receivedLeagueRewards);
    std::map<std::string, std::int64_t> chestTimes;
    for (const auto& [league, time] : winChestEndTimeByLeague)
        chestTimes[std::to_string(league)] = time;
    archive("win_chest_end_time_by_league", chestTimes);
    archive("season_id", SeasonId)("end_time", EndTime)("current_league", CurrentLeague);
    archive("current_points", CurrentPoints)("victories", VictoryCount)("max_points", MaxPoints);
    archive("end_alert_shown", EndAlertShown);
    archive("current_shown_league", CurrentShownLeague)("current_shown_points", CurrentShownPoints);
    archive("offline_battles", OfflineBattles)("badge_league", BadgeLeague)("chest_victories", ChestVictories);
    archive("ended_seasons", EndedSeasons)("unconfirmed", Unconfirmed);
    archive("unconfirmed_battle", UnconfirmedBattle)("paid_energy", PaidEnergy)("reached_league", ReachedLeague);
    if (!archive.Reading())
        return;
    if (ReachedLeague == 0)  // older saves don't contain the reached league
        ReachedLeague = CurrentLeague;
    std::optional<int> older;
    archive("unconfirmed_points", older);
    if (older)
        Unconfirmed.push_back({.Points = *older});
    winChestEndTimeByLeague.clear();
    for (const auto& [league, time] : chestTimes)
        if (const std::optional<int> number = engine::ToNumber<int>(league))
            winChestEndTimeByLeague[*number] = time;
}

void PVPArenaSeasonState::GoOnFrom(const PVPArenaSeasonState& before) {
    VictoryCount = before.VictoryCount;
    ChestVictories = before.ChestVictories;
    winChestEndTimeByLeague = before.winChestEndTimeByLeague;
    ReachedLeague = std::max(ReachedLeague, before.ReachedLeague);
}

int PVPArenaSeasonState::UnconfirmedPoints(int told) const {
    for (const PVPArenaReport& report : Unconfirmed)
        if (report.Season.value_or(SeasonId) == SeasonId)
            told = report.Before ? told + report.Points - *report.Before : report.Points;
    return told;
}

void PVPArenaSeasonState::TakeRewardForLeague(int league) {
    const auto found = std::ranges::find(pendingLeagueRewards, league);
    if (found != pendingLeagueRewards.end())
        pendingLeagueRewards.erase(found);
    receivedLeagueRewards.push_back(league);
}

bool PVPArenaSeasonState::HasRewardOf(int league) const {
    return std::ranges::find(pendingLeagueRewards, league) != pendingLeagueRewards.end() ||
           std::ranges::find(receivedLeagueRewards, league) != receivedLeagueRewards.end();
}

}  // namespace framework
