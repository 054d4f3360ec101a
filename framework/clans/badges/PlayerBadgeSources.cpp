/*
 * Turns facts about the local player into badge progress and hands it to PlayerBadgesStorage,
 * which works out levels and alerts. Add and Set differ only in the last flag: an increment or an
 * absolute value. CheckProgress runs again and again, so its updates go through Set, where a
 * repeated value changes nothing.
 */
#include "framework/clans/badges/PlayerBadgeSources.h"

#include <string>

#include "engine/picture/Sprite.h"
#include "foundation/DateUtils.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"

namespace framework {

namespace {

const LocalPlayerProfile& Player() { return PlayerProfileCache::Get().LocalPlayer(); }

}  // namespace

void BaseAdditionalBadges::Add(const char* id, std::int64_t progress) const {
    storage.UpdateBadgeProgress(id, static_cast<double>(progress), true);
}

void BaseAdditionalBadges::Set(const char* id, std::int64_t progress) const {
    storage.UpdateBadgeProgress(id, static_cast<double>(progress), false);
}

void CoreBadges::CheckProgress() const {
    UpdateLifeTimeBadgeProgress();
    const ClanCore& clans = ClanCore::Get();
    if (clans.State.Is(remote::ClanRole::Moderator))
        UpdateBecameModeratorBadgeProgress();
    if (clans.State.Is(remote::ClanRole::Administrator))
        UpdateClanCreatedBadgeProgress();
}

void CoreBadges::UpdateLifeTimeBadgeProgress() const {
    // Without a positive registration date there is nothing to count from, and the badge keeps its
    // progress.
    if (const std::int64_t since = Player().RegisterDate(); since > 0)
        Set(LifeTimeKey, foundation::DateUtils::GetDaysCount(since, TimeModule::ActualTime()));
}

void StoreAdditionalBadges::UpdateSubscriptionBadgeProgress(bool activeSub) const {
    // The badge is deleted rather than set to 0, because a lower progress doesn't take a level
    // away.
    if (activeSub)
        Set(SubscriptionBadgeKey, 1);
    else
        storage.ResetBadge(SubscriptionBadgeKey);
}

void PerksAdditionalBadges::ProcessFirstLaunch() const {
    // This adds to the total, so a second run would count the same spheres twice; CheckBadges
    // guards it with a saved flag.
    if (ClanCore::Get().State.IsUserInClan() && Player().Spheres() > 0)
        UpdatePerksXpGainProgress(Player().Spheres());
}

std::string PVPArenaBadges::OfThisSeason() const {
    const auto* arena = QNGC::Feature<PVPArenaFeature>();
    const int season = arena ? arena->SeasonState().SeasonId : 0;
    // Season 7 gives arena_season_7. Without the arena feature, or with season 0, the id is empty
    // and matches no season badge.
    return season > 0 ? SeasonBadgeTemplate + std::to_string(season) : std::string();
}

void PVPArenaBadges::UpdatePVPArenaSeasonProgress(int season) {
    // The season's number is also the progress: season 7 sets arena_season_7 to 7.
    Set((SeasonBadgeTemplate + std::to_string(season)).c_str(), season);
}

bool PVPArenaBadges::TopLeagueBadgeUnlocked() const {
    const PlayerBadge* badge = storage.FindBadgeById(TopLeagueBadgeKey);
    // An entry alone isn't enough: a badge with progress but no level is still locked.
    return badge && badge->Level > 0;
}

std::shared_ptr<const engine::Sprite> PVPArenaBadges::TopLeagueBadgeIcon() const {
    const CoreBadge* badge = storage.FindGameBadgeById(TopLeagueBadgeKey);
    // Looks at the badge's kind, not at the player's own entry, so the icon is available before
    // the badge is unlocked.
    return badge ? badge->GetLargeIcon(1) : nullptr;
}

}  // namespace framework
