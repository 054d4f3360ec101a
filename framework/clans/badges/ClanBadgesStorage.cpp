#include "framework/clans/badges/ClanBadgesStorage.h"

#include <algorithm>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/picture/Sprite.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/badges/BadgeAlert.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"

namespace framework {

static PanelsController& ClansWindow() { return QNGC::Feature<ScreensFeature>()->CoreScreensSystem().ClanPanels; }

void ClanBadgesStorage::DescribeState(engine::Archive& state) { state("clan_id", clanId)("badges_list", showed); }

void ClanBadgesStorage::OnGameConnected() {
    if (const auto own = Core.Game().ClanBadgesConfig())
        AddGameBadges(own->badgesConfig);
    const ClanBadgePackConfig& pack = Core.Configuration->clanBadgesConfig;
    AddGameBadges(pack.clanBadgesConfig.badgesConfig);
    AddGameBadges(pack.clanTopBadgesConfig.badgesConfig);
    AddGameBadges(pack.clanEventsBadgesConfig.badgesConfig);
    ClansWindow().OnShowStateChanged.Connect(this, [this](bool) { UpdateBadges(); });
    Core.State.OnClanChanged.Connect(this, &ClanBadgesStorage::UpdateBadges);
}

std::vector<remote::ClanBadge> ClanBadgesStorage::BadgeList() const {
    return Core.State.Is(ClanRole::Member) ? Core.State.OwnClan()->Badges() : std::vector<remote::ClanBadge>();
}

void ClanBadgesStorage::UpdateBadges() {
    if (!ClansWindow().IsShowed())
        return;
    if (Core.State.Initialized) {
        const std::string id = Core.State.Is(ClanRole::Member) ? Core.State.OwnClan()->Id : std::string();
        for (const remote::ClanBadge& badge : SaveNewBadges(BadgeList(), id))
            if (const CoreBadge* known = FindGameBadgeById(badge.Id))
                QNGC::Feature<AlertsFeature>()->AddAlert(std::make_shared<ClanBadgeAlert>(
                    known->GetLargeIcon(badge.Level), known->GetLocalizedDescription(badge.Level), true));
    }
    OnBadgesUpdate.Raise();
}

// Returns the badges to announce.
std::vector<remote::ClanBadge> ClanBadgesStorage::SaveNewBadges(const std::vector<remote::ClanBadge>& badges,
                                                                const std::string& id) {
    const bool isNewClan = std::exchange(clanId, id) != id;
    if (isNewClan)
        showed.clear();
    std::vector<remote::ClanBadge> changed;
    for (const remote::ClanBadge& badge : badges) {
        auto known = std::ranges::find(showed, badge.Id, &ShowedBadgeAlertData::Id);
        if (known != showed.end() && known->Level == badge.Level)
            continue;
        if (known == showed.end())
            known = showed.insert(showed.end(), {badge.Id});
        known->Level = badge.Level;
        if (!isNewClan)
            changed.push_back(badge);
    }
    return changed;
}

}  // namespace framework
