#include "framework/clans/screens/badges/PlayerBadgesFragment.h"

#include "engine/base/Archive.h"
#include "engine/objects/Pick.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/clans/screens/badges/BadgePages.h"
#include "framework/clans/screens/badges/PlayerBadgeMarkController.h"

namespace framework {

void PlayerBadgesFragment::Describe(engine::Archive& archive) {
    ClanFragment::Describe(archive);
    archive.Needs("Player", playerBadgeMarkController).Needs("Content/Badges", activeBadgePageController);
    archive.Needs("Content/Get", badgeInfoPageController).Needs("Content/Buy", badgeBuyPageController);
}

void PlayerBadgesFragment::OnStart() {
    ClanCore::Get().PlayerBadges()->OnBadgesUpdate.Connect(this, &PlayerBadgesFragment::UpdateBadges);
    UpdateBadges();
}

void PlayerBadgesFragment::UpdateBadges() {
    const auto& badges = *ClanCore::Get().PlayerBadges();
    playerBadgeMarkController->UpdateView(badges);
    activeBadgePageController->UpdateBadges(badges);
    badgeInfoPageController->UpdateBadges(badges);
    badgeBuyPageController->UpdateBadges(badges);
}

}  // namespace framework
