#include "framework/clans/screens/badges/BadgePages.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/toasts/Problem.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/badges/ClanBadgesStorage.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/clans/screens/badges/BadgeCells.h"
#include "framework/core/IGameAdapter.h"
#include "framework/uikit/Rows.h"

namespace framework {

void BasePageController::Describe(engine::Archive& archive) {
    archive.Needs("EarnTitle", canGetTitleText).Needs("Earn", badgesRoot);
    archive.Needs("HaveTitle", alreadyHaveTitleText).Needs("Have", alreadyHaveListRoot);
}

template <class Cell>
void BasePageController::SpawnBadges(const BadgesStorage& storage, const LevelOf& levelOf, BadgeType canGet,
                                     const std::vector<BadgeType>& has) {
    std::vector<BadgeItem> open, reached;
    for (const CoreBadge& badge : storage.GameBadges()) {
        const int level = levelOf(badge.Id());
        if (badge.BadgeType() == canGet && level < badge.MaxLevel() && storage.CanBeEarned(badge))
            open.push_back({.badge = &badge, .level = level, .locked = true});
        if (std::ranges::count(has, badge.BadgeType()) > 0)
            AddReached(reached, badge, level);
    }
    const auto show = [](Rows& rows, engine::Object& title, const std::vector<BadgeItem>& items) {
        rows.Owner()->SetActive(!items.empty());
        title.SetActive(!items.empty());
        rows.Show<Cell>(items);
    };
    show(*badgesRoot, *canGetTitleText, open);
    show(*alreadyHaveListRoot, *alreadyHaveTitleText, reached);
}

static int LevelOfPlayer(const PlayerBadgesStorage& badges, const std::string& id) {
    const PlayerBadge* badge = badges.FindBadgeById(id);
    return badge ? badge->Level : 0;
}

void BadgeInfoPageController::UpdateBadges(const PlayerBadgesStorage& badges) {
    // creates the badge of this season if the season has no pictures of its own
    badges.FindGameBadgeById(badges.PVPArenaBadges.OfThisSeason());
    SpawnBadges<InfoBadgeController>(badges, [&](const std::string& id) { return LevelOfPlayer(badges, id); },
                                     BadgeType::Achievable, {BadgeType::Hidden, BadgeType::Achievable});
}

void BadgeBuyPageController::UpdateBadges(const PlayerBadgesStorage& badges) {
    SpawnBadges<BuyBadgeController>(badges, [&](const std::string& id) { return LevelOfPlayer(badges, id); },
                                    BadgeType::Purchasable, {BadgeType::Purchasable});
}

void ClanBadgesController::SetData(const Clan& clan) {
    const auto* storage = ClanCore::Get().Modules.Get<ClanBadgesStorage>();
    if (!storage)
        return;
    const auto levelOf = [&](const std::string& id) {
        const auto badge = std::ranges::find(clan.Badges(), id, &remote::ClanBadge::Id);
        return badge == clan.Badges().end() ? 0 : badge->Level;
    };
    SpawnBadges<ClanBadgeController>(*storage, levelOf, BadgeType::Achievable,
                                     {BadgeType::Hidden, BadgeType::Achievable, BadgeType::Purchasable});
}

void ActiveBadgePageController::Describe(engine::Archive& archive) {
    archive.Needs("Have", badgesRoot);
    archive("proContainer", proContainer)("subscribeButton", subscribeButton)("subscriptionImage", subscriptionImage);
}

void ActiveBadgePageController::OnCreate() {
    subscribeButton->onClick.Connect(this, [] { PurchaseSubscription(); });
    badgesRoot->onPress.Connect(this, &ActiveBadgePageController::Choose);
}

void ActiveBadgePageController::UpdateBadges(const PlayerBadgesStorage& badges) {
    items.clear();
    for (const CoreBadge& badge : badges.GameBadges())
        AddReached(items, badge, LevelOfPlayer(badges, badge.Id()));
    const std::optional<ActiveBadge>& worn = badges.GetActiveBadge();
    for (BadgeItem& item : items)
        item.active = worn && badges.CanSetActiveBadge() && worn->Id == item.badge->Id() && worn->Level == item.level;
    badgesRoot->Show<ActiveBadgeController>(items);
    proContainer->SetActive(!badges.CanSetActiveBadge());
    if (const CoreBadge* badge = badges.FindGameBadgeById(StoreAdditionalBadges::SubscriptionBadgeKey))
        subscriptionImage->sprite = badge->GetMediumIcon(1);
}

void ActiveBadgePageController::Choose(std::size_t at) {
    auto& badges = *ClanCore::Get().PlayerBadges();
    if (!badges.CanSetActiveBadge())
        return PurchaseSubscription();
    const BadgeItem chosen = items[at];
    if (chosen.active)
        badges.SetActiveBadge({}, 0);
    else
        badges.SetActiveBadge(chosen.badge->Id(), chosen.level);
}

void ActiveBadgePageController::PurchaseSubscription() {
    static constexpr std::int64_t expired = -200;
    ClanCore::Get().Game().PurchaseSubscription(
        [] { ClanCore::Get().PlayerBadges()->OnBadgesUpdate.Raise(); },
        [](std::int64_t code, const std::string& message) {
            Tell({"PurchaseSubscription", "", {{expired, "CLANS_NOTIF_ERROR_DONATION_EXPIRED"}}}, {code, message});
        });
}

}  // namespace framework
