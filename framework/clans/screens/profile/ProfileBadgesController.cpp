/*
 * Fills the badges section of a player's profile: a title, a scrolling line of badges, and a
 * button that leads to the full badges page. The owner of the section calls SetData with a
 * profile. That call decides whether the section is shown, passes the badges to the scroller, and
 * then takes both texts from the number of badges that the scroller reports.
 */
#include "framework/clans/screens/profile/ProfileBadgesController.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/arena/gameserver/IPlayerProfile.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/clans/screens/profile/PlayerBadgeScroller.h"
#include "framework/clans/screens/profile/ProfileFragment.h"
#include "framework/screens/FragmentsSystem.h"

namespace framework {

void ProfileBadgesController::Describe(engine::Archive& archive) {
    archive.Needs("Title", titleText).Needs("List", scroller);
    archive.Needs("All", badgesFragmentButton).Needs("All/Title", badgesFragmentButtonText);
}

void ProfileBadgesController::OnCreate() {
    badgesFragmentButton->onClick.Connect(this,
                                          [this] { engine::Above<ProfileFragment>(*this).System->ShowPlayerBadges(); });
}

void ProfileBadgesController::SetData(const IPlayerProfile& profile) {
    const auto* badges = ClanCore::Get().PlayerBadges();
    // Without a badges storage the whole section is hidden, and its old contents are left as they
    // were.
    Owner()->SetActive(badges != nullptr);
    if (!badges)
        return;
    // Has to come before BadgeCount, which would otherwise still count the badges of the previous
    // update.
    scroller->UpdateBadges(profile, *badges);
    const std::int64_t count = scroller->BadgeCount();
    const auto words = [count](const char* key) { return engine::TextTable::Get().Find(key, {count}); };
    titleText->text = words(count > 0 ? "CLANS_PROFILE_BADGES_PLURAL" : "CLANS_PROFILE_BADGES_NONE");
    // The button is for the player's own profile. The section itself is also shown for others.
    badgesFragmentButton->Owner()->SetActive(profile.IsLocal());
    badgesFragmentButtonText->text =
        words(count > 0 ? "CLANS_PLAYER_BADGES_TITLE_HAS_ANY" : "CLANS_PLAYER_BADGES_TITLE");
}

}  // namespace framework
