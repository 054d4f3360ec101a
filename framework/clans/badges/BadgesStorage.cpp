#include "framework/clans/badges/BadgesStorage.h"

#include <algorithm>
#include <optional>

#include "engine/base/Text.h"
#include "framework/clans/badges/PlayerBadgeSources.h"

namespace framework {

const CoreBadge* BadgesStorage::FindGameBadgeById(const std::string& id) const {
    const auto found = std::ranges::find(gameBadges, id, &CoreBadge::Id);
    return found == gameBadges.end() ? OfLaterSeason(id) : &*found;
}

// Seasons never end, and there are a few pictures for them: they take turns.
const CoreBadge* BadgesStorage::OfLaterSeason(const std::string& id) const {
    const std::string stem = PVPArenaBadges::SeasonBadgeTemplate;
    const auto isOfSeason = [&](const CoreBadge& badge) { return badge.Id().starts_with(stem); };
    const std::optional<int> season =
        id.starts_with(stem) ? engine::ToNumber<int>(id.substr(stem.size())) : std::nullopt;
    const auto first = std::ranges::find(gameBadges, stem + "1", &CoreBadge::Id);
    if (!season || *season < 1 || first == gameBadges.end())
        return nullptr;
    const auto count = std::find_if_not(first, gameBadges.end(), isOfSeason) - first;
    return &gameBadges.emplace_back(first[(*season - 1) % count].OfSeason(id, *season));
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
