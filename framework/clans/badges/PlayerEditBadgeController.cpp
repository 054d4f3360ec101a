/*
 * Lets the player pick which of his unlocked badges to wear. Initiate builds the list and marks
 * the worn badge; Choose moves the mark, records the new choice and raises OnBadgeSelected, after
 * which Selected returns it. A press alone changes nothing outside the picker: the badge is worn
 * only when SetActiveBadge passes it to PlayerBadgesStorage.
 */
#include "framework/clans/badges/PlayerEditBadgeController.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "framework/arena/gameserver/IPlayerProfile.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/uikit/Rows.h"

namespace framework {

PlayerBadgesStorage* PlayerEditBadgeController::Storage() {
    const ClanCore* clans = ClanCore::Find();
    return clans ? clans->PlayerBadges() : nullptr;
}

void BadgeChoice::Describe(engine::Archive& archive) { archive.Needs("Icon", icon).Needs("Selected", selected); }

void BadgeChoice::Show(const WearableBadge& choice) {
    const auto& badges = *ClanCore::Get().PlayerBadges();
    // Initiate admits only ids with a known kind, so the lookup finds one.
    icon->sprite = badges.FindGameBadgeById(choice.badge.Id)->GetMediumIcon(choice.badge.Level);
    selected->SetActive(choice.isChosen);
}

void PlayerEditBadgeController::Describe(engine::Archive& archive) {
    archive.Needs("Content", scroller).Needs("Locked", subscriptionPlaceholder);
}

void PlayerEditBadgeController::Initiate(const IPlayerProfile& profile) {
    const PlayerBadgesStorage* storage = Storage();
    if (!storage)
        return;
    const std::optional<ActiveBadge>& active = storage->GetActiveBadge();
    // The mark depends on the id alone: a badge worn at level 1 is still marked after the player
    // has reached level 2.
    for (const auto& [id, badge] : profile.UnlockedBadges())
        if (badge.Level > 0 && storage->FindGameBadgeById(id))
            badges.push_back({{id, badge.Level}, active && active->Id == id});
    subscriptionPlaceholder->SetActive(!CanSetActiveBadge());
    scroller->onPress.Connect(this, &PlayerEditBadgeController::Choose);
    scroller->Show<BadgeChoice>(badges);
}

void PlayerEditBadgeController::Choose(std::size_t place) {
    // Also guarantees that Storage() isn't null further down.
    if (!CanSetActiveBadge())
        return;
    for (std::size_t i = 0; i < badges.size(); ++i)
        badges[i].isChosen = i == place;
    scroller->Show<BadgeChoice>(badges);
    const std::optional<ActiveBadge>& worn = Storage()->GetActiveBadge();
    const ActiveBadge& chosen = badges[place].badge;
    // Here the level counts too. With level 1 worn and level 2 unlocked, pressing that badge is a
    // new choice; pressing one that is worn at the same level clears the choice.
    selected = worn && worn->Id == chosen.Id && worn->Level == chosen.Level ? std::nullopt : std::optional(chosen);
    OnBadgeSelected.Raise();
}

bool PlayerEditBadgeController::CanSetActiveBadge() const { return Storage() && Storage()->CanSetActiveBadge(); }
void PlayerEditBadgeController::SetActiveBadge(const ActiveBadge& badge) {
    Storage()->SetActiveBadge(badge.Id, badge.Level);
}

}  // namespace framework
