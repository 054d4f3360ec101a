/*
 * Shows the badges that a player has reached in a row that scrolls by pages. UpdateBadges rebuilds
 * items and the cells; OnPageSelected then highlights the cells in focus and announces the first
 * of them.
 */
#include "framework/clans/screens/profile/PlayerBadgeScroller.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/ScrollView.h"
#include "framework/arena/gameserver/IPlayerProfile.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/clans/screens/badges/BadgeCells.h"
#include "framework/uikit/Rows.h"
#include "framework/views/ScrollPaginator.h"

namespace framework {

void PlayerBadgeScroller::Describe(engine::Archive& archive) {
    archive.Needs("Content", rows);
    archive("focusedItemCount", focusedItemCount)("focusedItemOpacity", focusedItemOpacity);
    archive("unfocusedItemOpacity", unfocusedItemOpacity);
}

void PlayerBadgeScroller::OnCreate() {
    engine::Beside<ScrollPaginator>(*this).OnPageSelected.Connect(this, &PlayerBadgeScroller::OnPageSelected);
}

void PlayerBadgeScroller::UpdateBadges(const IPlayerProfile& profile, const PlayerBadgesStorage& badges) {
    items.clear();
    // Badges that the storage doesn't know are left out.
    for (const auto& [id, badge] : profile.UnlockedBadges())
        if (const CoreBadge* known = badges.FindGameBadgeById(id))
            AddReached(items, *known, badge.Level);
    const std::optional<ActiveBadge>& worn = profile.ActiveBadge();
    // Id and level must both match, so other levels of the worn badge aren't marked.
    for (BadgeItem& item : items)
        item.active = worn && worn->Id == item.badge->Id() && worn->Level == item.level;
    // Without badges, blank cells fill the places in focus and scrolling is switched off. items
    // stays empty, so OnPageSelected ignores them.
    engine::Beside<engine::ScrollView>(*this).horizontal = !items.empty();
    rows->Show<ProfileBadgeController>(
        items.empty() ? std::vector<BadgeItem>(static_cast<std::size_t>(focusedItemCount)) : items);
}

void PlayerBadgeScroller::OnPageSelected(int index) {
    if (items.empty())
        return;
    // With 10 badges and 3 in focus, index 8 highlights rows 8 and 9, while 12 is clamped to 9 and
    // highlights only the last.
    const int first = std::clamp(index, 0, BadgeCount() - 1);
    for (int i = 0; i < BadgeCount(); ++i)
        if (const engine::Object* row = rows->RowAt(static_cast<std::size_t>(i)))
            row->Get<ProfileBadgeController>()->SetOpacity(
                i >= first && i < first + focusedItemCount ? focusedItemOpacity : unfocusedItemOpacity);
    const BadgeItem& item = items[static_cast<std::size_t>(first)];
    OnBadgeSelected.Raise({item.badge->Id(), item.level});
}

}  // namespace framework
