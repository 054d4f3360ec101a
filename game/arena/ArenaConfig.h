#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "framework/arena/IPVPArenaConfiguration.h"

namespace engine {
class Archive;
}

namespace game {

// A league of the arena.
class ArenaProgress : public framework::IPVPArenaLeagueConfiguration {
public:
    void Describe(engine::Archive& archive);

    int fsmWeightsPresetId = 0;  // the FsmWeightsPreset of the league's computer opponents
    std::int64_t Gold = 0, PerkPoint = 0;
    int BpExperience = 0;  // battle pass points for a victory
    std::vector<std::int64_t> IdArenaCastle;

    std::int64_t ChestWave = 0, WoodChest = 0, SilverChest = 0, GoldChest = 0;
    std::int64_t AdsChest = 0, FreeChest = 0, SubscribeChest = 0, RealChest = 0;
};

// The rules of the arena, from "arena_defaults.json". League n is entry n - 1 of LeaguesNormal.
class ArenaConfig : public framework::IPVPArenaConfiguration {
public:
    void Describe(engine::Archive& archive);
    void Check() const;

    std::vector<const framework::IPVPArenaLeagueConfiguration*> Leagues() const override;
    int LeagueCount() const override { return static_cast<int>(LeaguesNormal.size()); }
    const ArenaProgress* GetLeague(int league) const override;

    std::vector<ArenaProgress> LeaguesNormal, TutorialLeagues;
    std::optional<int> VictoriesToGetFirstReward;
    int BattleHistoryLimit = 0;
    int QuickMatchRatingRange = 0;
    int QuickMatchSearchTime = 0;  // seconds
    int RatingLimitMin = 0;
};

}  // namespace game
