#pragma once

#include <map>
#include <optional>
#include <string>

#include "framework/clans/data/BadgesConfig.h"
#include "framework/clans/data/ClanParams.h"

namespace framework {

// One kind of badge: how it looks, and what its levels ask for. Entry i leads from level i to the next one, whose
// pictures it has; a server may change its numbers.
class CoreBadge {
public:
    using enum BadgeOffsetType;

    explicit CoreBadge(const BadgeConfigData& config)
        : config(config), maxLevel(static_cast<int>(config.levelData.size())) {}

    const std::string& Id() const { return config.id; }
    const std::string& Description() const { return config.description; }  // a key
    framework::BadgeType BadgeType() const { return config.badgeType; }
    int MaxLevel() const { return maxLevel; }
    bool ShouldSplitLevels() const { return config.multiBadges; }  // each is shown as a badge of its own
    bool HasSynchronization() const { return !config.dontSendOnServer; }

    CoreBadge OfSeason(const std::string& id, int season) const;  // the same for another one

    double GetUpgradeValue(int currentLevel) const;  // infinite past the last one
    std::optional<int> GetPrice(int currentLevel) const;
    void AddLevelConfiguration(int level, const BadgeLevelData& data);
    void FromJson(const std::map<std::string, BadgeParams::Level>& levels);  // by their numbers, from "0"

    // What a player sees who has `level` levels. With a smaller picture missing the next larger one serves.
    const BadgeLevelData* FindLevelData(int level,
                                        BadgeOffsetType badgeOffset = CurrentIcon) const;  // none: he has none
    engine::Asset<engine::Sprite> GetLargeIcon(int level, BadgeOffsetType badgeOffset = CurrentIcon) const;
    engine::Asset<engine::Sprite> GetMediumIcon(int level, BadgeOffsetType badgeOffset = CurrentIcon) const;
    engine::Asset<engine::Sprite> GetSmallIcon(int level, BadgeOffsetType badgeOffset = CurrentIcon) const;
    std::string GetLocalizedDescription(int level,
                                        BadgeOffsetType levelOffset = CurrentIcon) const;  // "7 days with your castle"

private:
    const BadgeLevelData* Entry(int at) const;

    BadgeConfigData config;
    int maxLevel;
};

}  // namespace framework
