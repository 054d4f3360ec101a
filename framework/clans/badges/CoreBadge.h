#pragma once

#include <map>
#include <optional>
#include <string>

#include "framework/clans/data/BadgesConfig.h"
#include "framework/clans/data/ClanParams.h"

namespace framework {

// One kind of badge: its pictures, and what each level requires. Entry i of levelData leads from level i to the next
// one, and has the pictures of that next level. A server may change what the levels require and cost.
class CoreBadge {
public:
    using enum BadgeOffsetType;

    explicit CoreBadge(const BadgeConfigData& config)
        : config(config), maxLevel(static_cast<int>(config.levelData.size())) {}

    const std::string& Id() const { return config.id; }
    const std::string& Description() const { return config.description; }  // a text key
    framework::BadgeType BadgeType() const { return config.badgeType; }
    int MaxLevel() const { return maxLevel; }
    // True: lists show each level that was reached as a badge of its own. False: only the highest.
    bool ShouldSplitLevels() const { return config.multiBadges; }
    bool HasSynchronization() const { return !config.dontSendOnServer; }

    CoreBadge OfSeason(const std::string& id, int season) const;

    double GetUpgradeValue(int currentLevel) const;  // what the next level requires; infinite after the last level
    std::optional<int> GetPrice(int currentLevel) const;
    void AddLevelConfiguration(int level, const BadgeLevelData& data);
    void FromJson(const std::map<std::string, BadgeParams::Level>& levels);  // keys are the levels' numbers, from "0"

    // The pictures for a player who has reached `level`; null above the last level. If a smaller picture is missing,
    // the next larger one is used.
    const BadgeLevelData* FindLevelData(int level, BadgeOffsetType badgeOffset = CurrentIcon) const;
    engine::Asset<engine::Sprite> GetLargeIcon(int level, BadgeOffsetType badgeOffset = CurrentIcon) const;
    engine::Asset<engine::Sprite> GetMediumIcon(int level, BadgeOffsetType badgeOffset = CurrentIcon) const;
    engine::Asset<engine::Sprite> GetSmallIcon(int level, BadgeOffsetType badgeOffset = CurrentIcon) const;
    // Returns a text such as "7 days with your castle".
    std::string GetLocalizedDescription(int level, BadgeOffsetType levelOffset = CurrentIcon) const;

private:
    const BadgeLevelData* Entry(int at) const;

    BadgeConfigData config;
    int maxLevel;  // doesn't count levels that a server has added, because they have no pictures
};

}  // namespace framework
