#include "framework/clans/badges/BadgesStorage.h"

#include <algorithm>

namespace framework {

const CoreBadge* BadgesStorage::FindGameBadgeById(const std::string& id) const {
    const auto found = std::ranges::find(gameBadges, id, &CoreBadge::Id);
    return found == gameBadges.end() ? nullptr : &*found;
}

void BadgesStorage::AddGameBadges(const std::vector<BadgeConfigData>& badges) {
    for (const BadgeConfigData& badge : badges)
        if (!FindGameBadgeById(badge.id))
            gameBadges.emplace_back(badge);
}

void BadgesStorage::LoadLevelDataFromConfig(const BadgeParams& params) {
    for (CoreBadge& badge : gameBadges)
        if (const auto levels = params.BadgesData.find(badge.Id()); levels != params.BadgesData.end())
            badge.FromJson(levels->second);
}

}  // namespace framework
