#pragma once

#include <algorithm>
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "remote/GameServer.h"

namespace framework {

struct PVPArenaEndedSeason {
    void Describe(engine::Archive& archive) {
        archive("season", Season)("league", League)("badge_league", BadgeLeague);
    }

    int Season = 0, League = 0;
    std::optional<int> BadgeLeague;  // that earned its badge; none: older games didn't note it
};

struct PVPArenaEndedBattle {
    void Describe(engine::Archive& archive) {
        archive("enemy", EnemyId)("win", Win)("points", Points)("enemy_points", EnemyPoints);
    }

    std::string EnemyId;
    bool Win = false;
    int Points = 0, EnemyPoints = 0;
};

// A battle that needs no energy, and has changed his points.
struct PVPArenaReport {
    void Describe(engine::Archive& archive) {
        archive("battle", Battle)("before", Before)("points", Points)("cut_off", CutOff)("ended", Ended);
        archive("season", Season);
    }

    std::string Battle;                       // its name: told twice, it counts once. Older games gave none
    std::optional<int> Before;                // what he had when it began
    int Points = 0;                           // and when it ended
    std::optional<std::int64_t> CutOff = {};  // a lost connection has ended it: when it began
    std::optional<std::int64_t> Ended = {};   // by the services' clock
    std::optional<int> Season = {};           // in which it began; none: the present one
};

// What the player remembers of a season.
class PVPArenaSeasonState {
public:
    void Describe(engine::Archive& archive);

    int SeasonId = 0;
    std::int64_t EndTime = 0;
    int CurrentLeague = 0, CurrentPoints = 0;
    int MaxPoints = 0;                      // the most that he has had in it
    std::optional<int> BadgeLeague;         // that earns its badge: as it was when the season began
    int VictoryCount = 0;                   // towards the next chest
    std::optional<int> ChestVictories;      // a chest is complete, and costs so many; none: it isn't
    std::optional<int> CurrentShownLeague;  // the last one that he was told of
    int CurrentShownPoints = 0;
    bool EndAlertShown = false;                                  // its end stands in EndedSeasons, or he was told
    std::optional<remote::PVPArenaOfflineState> OfflineBattles;  // those that he was not told of
    std::int64_t RecentOfflineBattlesAlertTime = 0;              // not saved

    const std::vector<int>& PendingLeagueRewards() const { return pendingLeagueRewards; }  // as they were earned
    const std::vector<int>& ReceivedLeagueRewards() const { return receivedLeagueRewards; }
    const std::map<int, std::int64_t>& WinChestEndTimeByLeague() const { return winChestEndTimeByLeague; }

    void AddVictory() { ++VictoryCount; }
    void ExchangeVictoriesForReward(int amount) { VictoryCount = std::max(0, VictoryCount - amount); }
    void SetLeagueTime(int league, std::int64_t time) { winChestEndTimeByLeague[league] = time; }
    void AddAvailableRewardForLeague(int league) { pendingLeagueRewards.push_back(league); }
    void TakeRewardForLeague(int league);
    bool HasRewardOf(int league) const;     // earned, whether or not he has taken it
    int UnconfirmedPoints(int told) const;  // what he has, when the server says so much

    void GoOnFrom(const PVPArenaSeasonState& before);  // with what belongs to the player, whatever the season

    // What outlives a season.
    int ReachedLeague = 0;                                 // the highest of all seasons, which nobody takes from him
    std::vector<PVPArenaEndedSeason> EndedSeasons;         // of which he was not told
    std::vector<PVPArenaReport> Unconfirmed;               // until the server has heard of them, in their order
    std::optional<PVPArenaEndedBattle> UnconfirmedBattle;  // the same, where battles cost energy
    std::vector<int> PaidEnergy;  // a film was seen or a purchase made for it; the server has not heard yet

private:
    std::vector<int> pendingLeagueRewards, receivedLeagueRewards;
    std::map<int, std::int64_t> winChestEndTimeByLeague;
};

}  // namespace framework
