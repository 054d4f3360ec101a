#include "framework/clans/screens/badges/ClanInfoBadgesController.h"

#include "engine/base/Archive.h"
#include "engine/objects/Pick.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/badges/ClanBadgesStorage.h"
#include "framework/clans/screens/badges/BadgeCells.h"
#include "framework/uikit/Rows.h"

namespace framework {

void ClanInfoBadgesController::Describe(engine::Archive& archive) {
    archive.Needs("Content", badgesRoot).Needs("All", badgesFragmentButton);
}

void ClanInfoBadgesController::SetData(const Clan& clan) {
    const auto* storage = ClanCore::Get().Modules.Get<ClanBadgesStorage>();
    std::vector<BadgeItem> items;
    if (storage)
        for (const remote::ClanBadge& badge : clan.Badges())
            if (const CoreBadge* known = storage->FindGameBadgeById(badge.Id))
                AddReached(items, *known, badge.Level);
    badgesFragmentButton->SetActive(ClanCore::Get().State.IsUserClan(clan.Id));
    Owner()->SetActive(!items.empty());
    badgesRoot->Show<ClanInfoBadgeController>(std::move(items));
}

}  // namespace framework
