#pragma once

#include <cstdint>
#include <optional>
#include <vector>

namespace engine {
class Archive;
}

namespace game {

// One league of the arena.
class ArenaProgress {
public:
    void Describe(engine::Archive& archive);

    int League = 0;
    int Points = 0;
    int fsmWeightsPresetId = 0;  // how its computer opponents think
    std::int64_t Gold = 0, PerkPoint = 0;
    int BpExperience = 0;                     // for the battle pass, from one battle
    std::vector<std::int64_t> IdArenaCastle;  // where it is fought

    // Its chests, by how they are come by.
    std::int64_t ChestWave = 0, WoodChest = 0, SilverChest = 0, GoldChest = 0;
    std::int64_t AdsChest = 0, FreeChest = 0, SubscribeChest = 0, RealChest = 0;
};

// "arena_defaults.json": the rules of the arena. League n is the entry n - 1.
class ArenaConfig {
public:
    void Describe(engine::Archive& archive);

    const ArenaProgress* GetLeague(int league) const;  // the first of that number; none

    std::vector<ArenaProgress> LeaguesNormal, TutorialLeagues;
    std::optional<int> LeagueToGetBadge;
    bool TopLeagueBadgeEnabled = false;
    bool RewardForVictories = false, RewardForLeagueProgression = false;
    std::optional<int> VictoriesToGetReward, VictoriesToGetFirstReward;
    bool InfiniteEnergy = false;
    bool WinChestTimerEnabled = false;
    std::int64_t WinChestResetTime = 0;
    std::int64_t OfflineBattlesAlertInterval = 0;
    bool BattleHistoryEnabled = false;
    int BattleHistoryLimit = 0;
    int QuickMatchRatingRange = 0;
    int QuickMatchSearchTime = 0;  // seconds
    int RatingLimitMin = 0;        // nobody's rating falls below it
};

}  // namespace game
