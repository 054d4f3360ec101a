#pragma once

#include <string>
#include <vector>

#include "engine/base/Archive.h"

namespace framework {

// Pictures are given by their paths, and loaded when they are shown.
class IPVPArenaLeagueViewConfiguration {
public:
    void Describe(engine::Archive& archive) {
        archive("league", League)("iconSprite", IconSprite)("bigIconSprite", BigIconSprite);
        archive("rewardSprite", RewardSprite)("leagueRiseRewardSprite", LeagueRiseRewardSprite);
        archive("bgColor", BgColor)("mainColor", MainColor);
    }

    int League = 0;
    std::string IconSprite, BigIconSprite, RewardSprite, LeagueRiseRewardSprite;
    engine::Color BgColor, MainColor;
};

class IPVPArenaSeasonViewConfiguration {
public:
    void Describe(engine::Archive& archive) { archive("season", Season)("sprite", Sprite); }

    std::string Season;
    std::string Sprite;
};

class IPVPArenaViewConfiguration {
public:
    virtual ~IPVPArenaViewConfiguration() = default;

    std::vector<IPVPArenaLeagueViewConfiguration> LeagueViewConfigurations;
    std::vector<IPVPArenaSeasonViewConfiguration> SeasonViewConfigurations;
    std::string PointsIcon, BattleIcon;

    const IPVPArenaLeagueViewConfiguration* GetLeagueViewConfiguration(int league) const {
        for (const IPVPArenaLeagueViewConfiguration& view : LeagueViewConfigurations)
            if (view.League == league)
                return &view;
        return nullptr;
    }
    const IPVPArenaSeasonViewConfiguration* GetSeasonViewConfiguration(const std::string& season) const {
        for (const IPVPArenaSeasonViewConfiguration& view : SeasonViewConfigurations)
            if (view.Season == season)
                return &view;
        return nullptr;
    }
    // There are always new seasons, so later ones use the existing looks in turn.
    const IPVPArenaSeasonViewConfiguration* GetSeasonViewConfiguration(int season) const {
        const int count = static_cast<int>(SeasonViewConfigurations.size());
        const auto* own = GetSeasonViewConfiguration(std::to_string(season));
        return own || count == 0 || season < 1 ? own : &SeasonViewConfigurations[(season - 1) % count];
    }
};

}  // namespace framework
