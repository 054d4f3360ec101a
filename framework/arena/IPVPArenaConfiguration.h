#pragma once

#include <cstdint>
#include <optional>
#include <vector>

namespace framework {

// One league of the arena.
class IPVPArenaLeagueConfiguration {
public:
    virtual ~IPVPArenaLeagueConfiguration() = default;

    int League = 0;
    int Points = 0;  // the points with which a player reaches this league
};

// The rules of a game's arena. A game derives its own class from this one, and passes it to the PVPArenaFeature when it
// starts.
class IPVPArenaConfiguration {
public:
    virtual ~IPVPArenaConfiguration() = default;

    virtual std::vector<const IPVPArenaLeagueConfiguration*> Leagues() const = 0;  // sorted, the lowest league first
    virtual int LeagueCount() const = 0;
    // the first league with this number; null if there is none
    virtual const IPVPArenaLeagueConfiguration* GetLeague(int league) const = 0;

    std::optional<int> LeagueToGetBadge;  // players who reach at least this league in a season earn the season's badge
    bool TopLeagueBadgeEnabled = false;
    bool RewardForVictories = false, RewardForLeagueProgression = false;
    std::optional<int> VictoriesToGetReward;  // the number of victories for which a player gets a chest
    bool WinChestTimerEnabled = false;        // true: there is a waiting time before the next chest
    std::int64_t WinChestResetTime = 0;       // the waiting time in seconds
    std::int64_t OfflineBattlesAlertInterval = 0;
    bool BattleHistoryEnabled = false;

    bool InfiniteEnergy = false;  // true: battles cost no energy
    // How much energy an ad, a payment with hard currency and a purchase restore. If the matching `Use...` below is
    // true, all missing energy is restored instead.
    int AdEnergyRestoreCount = 0, HardCurrencyEnergyRestoreCount = 0, RealPurchaseEnergyRestoreCount = 0;
    bool UseAdMaxEnergyRestore = false, UseHardCurrencyMaxEnergyRestore = false,
         UseRealPurchaseMaxEnergyRestore = false;
};

}  // namespace framework
