/*
 * Fills the alert's window with the icons and text of one badge and lets the player wear it. The
 * confirm button has two paths: a subscriber wears the badge at once, while others go to the shop
 * first, after which the alert either wears the badge and hides or queues itself again.
 * PlayerBadgesStorage decides who may wear a badge and keeps the choice.
 */
#include "framework/clans/badges/NewPlayerBadgeAlertController.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/clans/badges/PlayerInfoBadgeController.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"

namespace framework {

namespace {

PlayerBadgesStorage& Badges() { return *ClanCore::Get().PlayerBadges(); }

}  // namespace

void NewPlayerBadgeAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Badge/Turn/Icon", badgeImage).Needs("Badge/Turn/Light", badgeLightImage);
    archive.Needs("Content/Ribbon/Title", titleText);
    archive.Needs("Content/Text", descriptionText).Needs("Content/Buttons/Confirm", confirmButton);
    // The confirm object is bound twice, as a button and as the image whose sprite OnStart may
    // swap.
    archive.Needs("Content/Buttons/Confirm", confirmImage).Needs("Content/Buttons/Back", backImage);
    archive.Needs("Content/Buttons/Confirm/Crown", crown).Needs("Content/Buttons/Confirm/Title", confirmText);
    archive.Needs("Content/Player", infoController);
}

void NewPlayerBadgeAlertController::OnStart() {
    const NewPlayerBadgeAlert& shown = Shown();
    // The id must belong to a kind that the storage knows; UpdateBadgeProgress and BuyBadge check
    // this before a badge is announced.
    const CoreBadge& badge = *Badges().FindGameBadgeById(shown.BadgeId);
    badgeImage->sprite = badgeLightImage->sprite = badge.GetLargeIcon(shown.BadgeLevel, shown.BadgeOffset);
    infoController->SetData(badge.GetSmallIcon(shown.BadgeLevel, shown.BadgeOffset));
    descriptionText->text = badge.GetLocalizedDescription(shown.BadgeLevel, shown.BadgeOffset);
    if (!shown.IsNewBadge)
        titleText->text = engine::TextTable::Get().Find("CLANS_BADGES_ABOUT_TITLE");
    const bool isKnight = Badges().CanSetActiveBadge();
    crown->SetActive(!isKnight);
    if (!isKnight)  // the bright button is the one that doesn't lead to the shop
        std::swap(confirmImage->sprite, backImage->sprite);
    confirmText->text = engine::TextTable::Get().Find(isKnight ? "WEAR_IT" : "WEAR_IT_AS_A_KNIGHT");
    confirmButton->onClick.Connect(this, &NewPlayerBadgeAlertController::OnConfirmButtonClick);
}

void NewPlayerBadgeAlertController::OnConfirmButtonClick() {
    // Asks again instead of relying on OnStart, as the subscription may have changed while the
    // alert was open.
    if (Badges().CanSetActiveBadge())
        return Wear();
    // Only hides the window: the controller has to live on so that Wear or ComeBack can finish the
    // alert.
    Owner()->SetActive(false);
    ClanCore::Get().Game().PurchaseSubscription(
        [self = engine::Ref(this)] {
            // The controller may be gone by the time the shop answers.
            if (self)
                self->Wear();
        },
        [self = engine::Ref(this)](const auto&...) {
            if (self)
                self->ComeBack();
        });
}

// Shows the alert again when the shop has closed, because the player hasn't bought a subscription. If a battle runs by
// then, the alert comes after it.
void NewPlayerBadgeAlertController::ComeBack() {
    // Queues the same alert object, so the next window starts from the same badge and level.
    QNGC::Feature<AlertsFeature>()->AddAlert(alert);
    engine::Destroy(Owner());
}

void NewPlayerBadgeAlertController::Wear() {
    Badges().SetActiveBadge(Shown().BadgeId, Shown().BadgeLevel);
    Hide();
}

}  // namespace framework
