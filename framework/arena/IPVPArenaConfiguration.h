#pragma once

#include <cstdint>
#include <optional>
#include <vector>

namespace framework {

class IPVPArenaLeagueConfiguration {
public:
    virtual ~IPVPArenaLeagueConfiguration() = default;

    int League = 0;
    int Points = 0;  // the points with which a player reaches this league
};

class IPVPArenaConfiguration {
public:
    virtual ~IPVPArenaConfiguration() = default;

    virtual std::vector<const IPVPArenaLeagueConfiguration*> Leagues() const = 0;  // sorted, the lowest league first
    virtual int LeagueCount() const = 0;
    // null if there is no such league
    virtual const IPVPArenaLeagueConfiguration* GetLeague(int league) const = 0;

    // players in this league or a higher one earn the season's badge; empty: there is no badge
    std::optional<int> LeagueToGetBadge;
    bool TopLeagueBadgeEnabled = false;
    bool RewardForVictories = false, RewardForLeagueProgression = false;
    std::optional<int> VictoriesToGetReward;
    bool WinChestTimerEnabled = false;
    // For this many seconds after a chest for victories, victories in that league don't count for the next one.
    std::int64_t WinChestResetTime = 0;
    std::int64_t OfflineBattlesAlertInterval = 0;
    bool BattleHistoryEnabled = false;

    bool InfiniteEnergy = false;
    // How much energy an ad, crystals and a purchase restore. If the matching `Use...` is true, they restore all of it.
    int AdEnergyRestoreCount = 0, HardCurrencyEnergyRestoreCount = 0, RealPurchaseEnergyRestoreCount = 0;
    bool UseAdMaxEnergyRestore = false, UseHardCurrencyMaxEnergyRestore = false,
         UseRealPurchaseMaxEnergyRestore = false;
};

}  // namespace framework
