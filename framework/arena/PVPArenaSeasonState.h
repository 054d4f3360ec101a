#pragma once

#include <algorithm>
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "remote/gameserver/Arena.h"

namespace framework {

struct PVPArenaEndedSeason {
    void Describe(engine::Archive& archive) {
        archive("season", Season)("league", League)("badge_league", BadgeLeague);
    }

    int Season = 0, League = 0;
    // the league that was needed for the season's badge; older saves don't contain it
    std::optional<int> BadgeLeague;
};

struct PVPArenaEndedBattle {
    void Describe(engine::Archive& archive) {
        archive("enemy", EnemyId)("win", Win)("points", Points)("enemy_points", EnemyPoints);
    }

    std::string EnemyId;
    bool Win = false;
    int Points = 0, EnemyPoints = 0;
};

// The result of a battle that costs no energy, as it is reported to the server.
struct PVPArenaReport {
    void Describe(engine::Archive& archive) {
        archive("battle", Battle)("before", Before)("points", Points)("cut_off", CutOff)("ended", Ended);
        archive("season", Season);
    }

    std::string Battle;  // the battle's id, so that it counts once even if it is reported twice; empty in older saves
    std::optional<int> Before;  // the player's points when the battle began
    int Points = 0;             // the player's points when the battle ended
    // When the battle began, by the services' clock, if a lost connection has ended it; otherwise empty.
    std::optional<std::int64_t> CutOff = {};
    std::optional<std::int64_t> Ended = {};  // when the battle ended, by the services' clock
    std::optional<int> Season = {};          // the season in which the battle began; empty: the present season
};

class PVPArenaSeasonState {
public:
    void Describe(engine::Archive& archive);

    int SeasonId = 0;
    std::int64_t EndTime = 0;
    int CurrentLeague = 0, CurrentPoints = 0;
    int MaxPoints = 0;
    // the league that the season's badge needed when the game first heard of the season
    std::optional<int> BadgeLeague;
    int VictoryCount = 0;  // victories that count for the next chest
    // how many victories an earned chest costs; empty: the player hasn't earned one
    std::optional<int> ChestVictories;
    std::optional<int> CurrentShownLeague;  // the last league that the player was told about
    int CurrentShownPoints = 0;
    bool EndAlertShown = false;  // true if the season's end is in EndedSeasons, or was already shown
    std::optional<remote::PVPArenaOfflineState> OfflineBattles;  // attacks that the player hasn't been told about
    // When the player was last told about attacks, by TimeModule::TotalTime; not saved.
    std::int64_t RecentOfflineBattlesAlertTime = 0;

    const std::vector<int>& PendingLeagueRewards() const { return pendingLeagueRewards; }
    const std::vector<int>& ReceivedLeagueRewards() const { return receivedLeagueRewards; }
    const std::map<int, std::int64_t>& WinChestEndTimeByLeague() const { return winChestEndTimeByLeague; }

    void AddVictory() { ++VictoryCount; }
    void ExchangeVictoriesForReward(int amount) { VictoryCount = std::max(0, VictoryCount - amount); }
    void SetLeagueTime(int league, std::int64_t time) { winChestEndTimeByLeague[league] = time; }
    void AddAvailableRewardForLeague(int league) { pendingLeagueRewards.push_back(league); }
    void TakeRewardForLeague(int league);
    bool HasRewardOf(int league) const;  // true if the reward was earned, even if the player hasn't taken it yet
    // The player's points if the server counts all battles that it doesn't know yet. told: the points in its last
    // answer.
    int UnconfirmedPoints(int told) const;

    // Takes over what the player keeps in a new season or at other services.
    void GoOnFrom(const PVPArenaSeasonState& before);

    int ReachedLeague = 0;                          // the highest league of all seasons; the player never loses it
    std::vector<PVPArenaEndedSeason> EndedSeasons;  // seasons whose end the player hasn't been told about
    std::vector<PVPArenaReport> Unconfirmed;        // battles that the server doesn't know yet, in their order
    // Only for games in which battles cost energy: the last battle, if the server doesn't know it yet.
    std::optional<PVPArenaEndedBattle> UnconfirmedBattle;
    // how the player has paid for energy (EnergyPurchaseSource) that the server doesn't know about yet
    std::vector<int> PaidEnergy;

private:
    std::vector<int> pendingLeagueRewards, receivedLeagueRewards;
    std::map<int, std::int64_t> winChestEndTimeByLeague;
};

}  // namespace framework
