#include "framework/clans/badges/BadgesStorage.h"

#include <algorithm>
#include <optional>

#include "engine/base/Text.h"
#include "framework/clans/badges/PlayerBadgeSources.h"

namespace framework {

const CoreBadge* BadgesStorage::Known(const std::string& id) const {
    const auto found = std::ranges::find(gameBadges, id, &CoreBadge::Id);
    return found == gameBadges.end() ? nullptr : &*found;
}

const CoreBadge* BadgesStorage::FindGameBadgeById(const std::string& id) const {
    const CoreBadge* known = Known(id);
    return known ? known : OfLaterSeason(id);
}

// Only a few seasons have pictures of their own. Later seasons use these in turn.
const CoreBadge* BadgesStorage::OfLaterSeason(const std::string& id) const {
    const std::string stem = PVPArenaBadges::SeasonBadgeTemplate;
    const std::optional<int> season =
        id.starts_with(stem) ? engine::ToNumber<int>(id.substr(stem.size())) : std::nullopt;
    if (!season || *season < 1 || seasons == 0)
        return nullptr;
    const CoreBadge& like = *Known(stem + std::to_string((*season - 1) % seasons + 1));
    return &gameBadges.emplace_back(like.OfSeason(id, *season));
}

void BadgesStorage::AddGameBadges(const std::vector<BadgeConfigData>& badges) {
    for (const BadgeConfigData& badge : badges)
        if (!Known(badge.id))
            gameBadges.emplace_back(badge);
    while (Known(PVPArenaBadges::SeasonBadgeTemplate + std::to_string(seasons + 1)))
        ++seasons;
}

void BadgesStorage::LoadLevelDataFromConfig(const BadgeParams& params) {
    for (CoreBadge& badge : gameBadges)
        if (const auto levels = params.BadgesData.find(badge.Id()); levels != params.BadgesData.end())
            badge.FromJson(levels->second);
}

}  // namespace framework
