#include "framework/clans/screens/badges/Classes.h"

#include "engine/base/Classes.h"
#include "framework/clans/badges/BadgeAlertAnimator.h"
#include "framework/clans/badges/BadgeAlertController.h"
#include "framework/clans/screens/badges/BadgeCells.h"
#include "framework/clans/screens/badges/BadgePages.h"
#include "framework/clans/screens/badges/ClanInfoBadgesController.h"
#include "framework/clans/screens/badges/PlayerBadgeMarkController.h"
#include "framework/clans/screens/badges/PlayerBadgesFragment.h"
#include "framework/clans/screens/badges/TabSwitcher.h"
#include "framework/clans/screens/profile/PlayerBadgeScroller.h"
#include "framework/clans/screens/profile/ProfileBadgesController.h"
#include "framework/clans/screens/profile/ProfileClanActionButtonController.h"
#include "framework/clans/screens/profile/ProfileClanActionsController.h"
#include "framework/clans/screens/profile/ProfileFragment.h"
#include "framework/clans/screens/profile/ProfilePingController.h"

namespace framework {

void RegisterBadgeScreens() {
    engine::Classes::Get()
        .Add<ActiveBadgeController, ActiveBadgePageController, BadgeAlertAnimator, BadgeAlertController,
             BadgeBuyPageController, BadgeInfoPageController, BuyBadgeController, ClanBadgeController,
             ClanBadgesController, ClanInfoBadgeController, ClanInfoBadgesController, InfoBadgeController,
             PlayerBadgeMarkController, PlayerBadgesFragment, ProfileBadgeController, TabSwitcher>()
        .Add<PlayerBadgeScroller, ProfileBadgesController, ProfileClanActionButtonController,
             ProfileClanActionsController, ProfileFragment, ProfilePingController>();
}

}  // namespace framework
