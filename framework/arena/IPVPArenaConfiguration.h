#pragma once

#include <cstdint>
#include <optional>
#include <vector>

namespace framework {

// One step of the ladder.
class IPVPArenaLeagueConfiguration {
public:
    virtual ~IPVPArenaLeagueConfiguration() = default;

    int League = 0;
    int Points = 0;  // its mark on the scale of all points
};

// The rules of a game's arena. The game derives its own from it, and hands them over when it starts.
class IPVPArenaConfiguration {
public:
    virtual ~IPVPArenaConfiguration() = default;

    virtual std::vector<const IPVPArenaLeagueConfiguration*> Leagues() const = 0;  // the lowest first
    virtual int LeagueCount() const = 0;
    virtual const IPVPArenaLeagueConfiguration* GetLeague(int league) const = 0;  // the first of that number; none

    std::optional<int> LeagueToGetBadge;  // from there on a season earns a badge
    bool TopLeagueBadgeEnabled = false;
    bool RewardForVictories = false, RewardForLeagueProgression = false;
    std::optional<int> VictoriesToGetReward;  // for each chest
    bool WinChestTimerEnabled = false;        // the next chest takes its time
    std::int64_t WinChestResetTime = 0;       // so many seconds
    std::int64_t OfflineBattlesAlertInterval = 0;
    bool BattleHistoryEnabled = false;

    bool InfiniteEnergy = false;  // battles cost none
    // What each way of getting energy gives: so much, or all that there can be.
    int AdEnergyRestoreCount = 0, HardCurrencyEnergyRestoreCount = 0, RealPurchaseEnergyRestoreCount = 0;
    bool UseAdMaxEnergyRestore = false, UseHardCurrencyMaxEnergyRestore = false,
         UseRealPurchaseMaxEnergyRestore = false;
};

}  // namespace framework
