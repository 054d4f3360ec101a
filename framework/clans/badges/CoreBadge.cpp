#include "framework/clans/badges/CoreBadge.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/base/Text.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"

namespace framework {

static int EntryOf(int level, BadgeOffsetType offset) { return std::max(level + static_cast<int>(offset), 0); }

const BadgeLevelData* CoreBadge::Entry(int at) const {
    return at >= 0 && at < std::ssize(config.levelData) ? &config.levelData[static_cast<std::size_t>(at)] : nullptr;
}

CoreBadge CoreBadge::OfSeason(const std::string& id, int season) const {
    CoreBadge other = *this;
    other.config.id = id;
    for (BadgeLevelData& level : other.config.levelData)
        level.upgradeValue = season;
    return other;
}

double CoreBadge::GetUpgradeValue(int currentLevel) const {
    const BadgeLevelData* entry = Entry(currentLevel);
    return entry ? entry->upgradeValue : std::numeric_limits<double>::infinity();
}

std::optional<int> CoreBadge::GetPrice(int currentLevel) const {
    const BadgeLevelData* entry = Entry(currentLevel);
    return entry ? std::optional(entry->price) : std::nullopt;
}

void CoreBadge::AddLevelConfiguration(int level, const BadgeLevelData& data) {
    if (level < 0 || level > std::ssize(config.levelData))
        return;  // nobody could reach this level, because a level before it is missing
    if (level == std::ssize(config.levelData))
        return config.levelData.push_back(data);
    BadgeLevelData& entry = config.levelData[static_cast<std::size_t>(level)];
    entry.upgradeValue = data.upgradeValue;
    entry.price = data.price;
}

void CoreBadge::FromJson(const std::map<std::string, BadgeParams::Level>& levels) {
    for (const auto& [name, level] : levels)
        if (const std::optional<int> number = engine::ToNumber<int>(name))
            AddLevelConfiguration(*number, {.upgradeValue = level.upgradeValue, .price = level.price});
}

const BadgeLevelData* CoreBadge::FindLevelData(int level, BadgeOffsetType badgeOffset) const {
    return Entry(EntryOf(level, badgeOffset));
}

engine::Asset<engine::Sprite> CoreBadge::GetLargeIcon(int level, BadgeOffsetType badgeOffset) const {
    const BadgeLevelData* entry = FindLevelData(level, badgeOffset);
    return entry ? entry->largeIcon : nullptr;
}

engine::Asset<engine::Sprite> CoreBadge::GetMediumIcon(int level, BadgeOffsetType badgeOffset) const {
    const BadgeLevelData* entry = FindLevelData(level, badgeOffset);
    return entry && entry->mediumIcon ? entry->mediumIcon : GetLargeIcon(level, badgeOffset);
}

engine::Asset<engine::Sprite> CoreBadge::GetSmallIcon(int level, BadgeOffsetType badgeOffset) const {
    const BadgeLevelData* entry = FindLevelData(level, badgeOffset);
    return entry && entry->smallIcon ? entry->smallIcon : GetMediumIcon(level, badgeOffset);
}

std::string CoreBadge::GetLocalizedDescription(int level, BadgeOffsetType levelOffset) const {
    const int at = EntryOf(level, levelOffset);
    const double value = GetUpgradeValue(at);
    if (!std::isfinite(value))
        return {};
    const engine::TextTable& texts = engine::TextTable::Get();
    const std::string& unit = Entry(at)->valueUnitKey;
    const auto whole = static_cast<std::int64_t>(value);
    return unit.empty() ? texts.Find(config.description, {value})
                        : texts.Find(config.description, {texts.Find(unit, {whole})});
}

}  // namespace framework
