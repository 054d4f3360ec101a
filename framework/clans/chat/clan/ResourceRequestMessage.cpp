/*
 * Draws a clan member's request for a resource and lets the player give to it, several times in a
 * row if he likes. UpdateViews works out the progress, counting gifts the service hasn't confirmed
 * yet, and sets `canGive`, on which UpdateButtons bases its choice between the active and the grey
 * button. SendResource hands a gift to the command handler; its answer returns through
 * OnResourceSent. As answers may come when the view already shows another entry, callbacks compare
 * the entry's id before they touch anything.
 */
#include "framework/clans/chat/clan/ResourceRequestMessage.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/LayoutItem.h"
#include "engine/canvas/Text.h"
#include "engine/core/Waits.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/Warehouse.h"
#include "framework/clans/chat/messages/DetailIconController.h"
#include "framework/clans/chat/shared/BaseFeedController.h"
#include "framework/clans/chat/shared/ChatCommandHandler.h"
#include "framework/clans/panels/drops/ClanDropItemData.h"
#include "framework/core/IGameAdapter.h"
#include "framework/store/drops/DropItemSystem.h"
#include "framework/uikit/controls/ButtonLoaderAnimator.h"

namespace framework {

void ResourceRequestMessage::Describe(engine::Archive& archive) {
    AdminPlayerMessage::Describe(archive);
    archive.Needs("Disc/Icon", resourceIcon).Needs("Facts/Title", resourceTitleText);
    archive.Needs("Bar/Fill", slider).Needs("Bar/Amount", resourceCountText);
    archive.Needs("Give", activeButton).Needs("Give/Title", giveText).Needs("Given", inactiveButton);
    archive.Needs("Given/Title", givenText)
        .Needs("Give", giveButtonBg)
        .Needs("Give", buttonLoader)
        .Needs("Card/Data", dataContainerLayout);
    archive.Needs("Craft", craftContainer).Needs("Craft", craftContent).Needs("Craft/Title", craftTitleText);
    archive.Needs("Craft/Icons", craftIconsContainer);
    for (std::size_t i = 0; i < detailImages.size(); ++i)
        archive.Needs("Icons/Icon" + std::to_string(i + 1), detailImages[i]);
    archive("normFillSprite", normFillSprite)("fullFillSprite", fullFillSprite);
    archive("regularBgGiveButtonSprite", regularBgGiveButtonSprite);
    archive("warningBgGiveButtonSprite", warningBgGiveButtonSprite);
    archive("regularTextGiveButtonColor", regularTextGiveButtonColor);
    archive("warningTextGiveButtonColor", warningTextGiveButtonColor);
    archive("minDataContainerHeight", minDataContainerHeight)("maxDataContainerHeight", maxDataContainerHeight);
    archive("craftContentRightOffset", craftContentRightOffset);
}

void ResourceRequestMessage::OnCreate() {
    AdminPlayerMessage::OnCreate();
    activeButton->onClick.Connect(this, &ResourceRequestMessage::SendResource);
    inactiveButton->onClick.Connect(this, [this] { ShowToast(NotificationType::Information, whyNot); });
}

// Forgetting the id makes the next UpdateButtons treat the entry as new and show its button
// without an animation. It also makes SendResource's callback ignore answers that arrive while the
// view is disabled.
void ResourceRequestMessage::OnDisable() {
    engine::StopTweens(this);
    shownId = 0;
}

void ResourceRequestMessage::UpdateViews() {
    AdminPlayerMessage::UpdateViews();
    const ClanCore& core = ClanCore::Get();
    const auto* warehouse = core.Modules.Get<Warehouse>();
    const auto pretty = [&](double amount) { return core.Game().AmountToPrettyString(amount); };
    const remote::ClanChatFeedInfo& request = FeedItem.info;
    const double amount = warehouse ? warehouse->CalculateGiveDonationAmount(request) : 0;
    // Unconfirmed gifts count at once, so the bar moves with the tap. With 10 of 20 collected and
    // two open gifts of 4, it shows 18 / 20 and is filled to 0.9.
    const double collected = request.currentValue + UnconfirmedGifts() * amount;
    const bool isFull = collected >= request.value;
    // No warehouse counts as done, so the short-circuit also protects the call to CanDonate.
    const bool isDone = isFull || !warehouse || !warehouse->CanDonate(request.requestId);
    canGive = !IsPlayerMessage && !isDone && core.Game().IsAvailableResource(request.resourceId);
    // Read when the grey button is tapped: either the limit is reached, or the player can't give
    // this resource.
    whyNot = isDone ? "CLANS_NOTIF_ERROR_GIVE_LIMITED" : "CLANS_ONLY_CARDS_IN_USE";
    const auto* resource = warehouse ? warehouse->GetResourceById(request.resourceId) : nullptr;
    resourceIcon->sprite = resource ? resource->icon : nullptr;
    resourceTitleText->text = resource ? engine::TextTable::Get().Find(resource->nameKey) : "";
    // A request for nothing would divide by zero, so its bar stays empty. Such a request still
    // counts as full above.
    slider->fillAmount = request.value > 0 ? static_cast<float>(collected / request.value) : 0;
    slider->sprite = isFull ? fullFillSprite : normFillSprite;
    resourceCountText->text = pretty(collected) + " / " + pretty(request.value);
    UpdateButtons();
    UpdateCraftContainer();
    if (!warehouse)
        return;
    giveText->text = engine::TextTable::Get().Find("CLANS_RESOURCE_REQUEST_SEND_BUTTON", {pretty(amount)});
    // The grey button says "given" only if the player can't give any more for this request. If he just can't give this
    // resource, it shows the amount.
    givenText->text = isDone ? engine::TextTable::Get().Find("GIVEN") : giveText->text;
}

void ResourceRequestMessage::UpdateButtons() {
    if (buttonLoader->LoadingStarted)
        return;  // the button still shows the progress of the player's gift, and calls this again when that is over
    constexpr float swapTime = 0.4f;
    // True if this very entry was shown before. The exchange stores the new id for the next call
    // at the same time.
    const bool isKnown = std::exchange(shownId, FeedItem.id) == FeedItem.id;
    // The exchange stands to the left of && so that couldGive is stored for new entries as well.
    // If both the entry and the answer are unchanged, a running animation is left alone.
    if (std::exchange(couldGive, canGive) == canGive && isKnown)
        return;
    engine::StopTweens(this);
    ShowButtons(canGive ? 0 : 1);
    dataContainerLayout->minHeight = IsPlayerMessage ? minDataContainerHeight : maxDataContainerHeight;
    // The player's own request has neither button: canGive is false for it, which hides the active
    // one, and this hides the grey one. Others fade to the grey button only if the entry was
    // already visible and has just stopped accepting gifts.
    if (IsPlayerMessage)
        inactiveButton->Owner()->SetActive(false);
    else if (!canGive && isKnown)
        engine::Animate(this, swapTime, [this](float share) { ShowButtons(share); }).RealTime();
}

// Fades one button out and the other in, with the swap at the middle. At share 0, seen is -1 and
// the active button has alpha 1. At 0.25, alpha is 0.25. At 0.5 it is 0, and the buttons change
// places unseen. At 1 the grey button is fully visible.
void ResourceRequestMessage::ShowButtons(float share) {
    const bool gives = share < 0.5f;
    const float seen = 2 * share - 1;
    activeButton->Owner()->SetActive(gives);
    inactiveButton->Owner()->SetActive(!gives);
    activeButton->Owner()->Get<engine::CanvasGroup>()->alpha = seen * seen;
    inactiveButton->Owner()->Get<engine::CanvasGroup>()->alpha = seen * seen;
}

void ResourceRequestMessage::UpdateCraftContainer() {
    // Clears the part first, since the answer may come later and the old entry's icons would stay
    // until then.
    GetInGameResourceDependInfoResponse({});
    ClanCore::Get().Game().GetInGameResourceDependInfo(
        FeedItem.info.resourceId, static_cast<int>(detailImages.size()),
        [self = engine::Ref<ResourceRequestMessage>(this), id = FeedItem.id](const auto& dependInfo) {
            // The answer is dropped if the view is gone or now shows another entry.
            if (self && self->FeedItem.id == id)
                self->GetInGameResourceDependInfoResponse(dependInfo);
        });
}

void ResourceRequestMessage::GetInGameResourceDependInfoResponse(
    const std::optional<foundation::ResourceDependInfo>& dependInfo) {
    const bool isMade = dependInfo && (dependInfo->HasText() || dependInfo->HasSprites());
    UpdateGiveButtonColor(isMade);
    craftContainer->SetActive(isMade);
    if (!isMade)
        return;
    // Icons win over text: the text is shown only if there are no icons, and then the padding on
    // the right makes up for their absence. Icons beyond the number of slots are left out, and
    // slots without one are set to null so that they keep nothing from an earlier entry.
    const auto& parts = dependInfo->sprites;
    craftIconsContainer->SetActive(!parts.empty());
    craftContent->padding.right = parts.empty() ? craftContentRightOffset : 0;
    craftTitleText->text =
        parts.empty() ? dependInfo->text : engine::TextTable::Get().Find("CLANS_RESOURCES_CRAFT_TITLE");
    for (std::size_t i = 0; i < detailImages.size(); ++i)
        detailImages[i]->SetIconSprite(i < parts.size() ? parts[i] : nullptr);
}

void ResourceRequestMessage::UpdateGiveButtonColor(bool warning) {
    giveButtonBg->sprite = warning ? warningBgGiveButtonSprite : regularBgGiveButtonSprite;
    giveText->color = warning ? warningTextGiveButtonColor : regularTextGiveButtonColor;
}

void ResourceRequestMessage::SendResource() {
    // A tap during the loading wheel is ignored, even though the active button may still be
    // visible.
    if (!canGive || buttonLoader->LoadingStarted)
        return;
    const auto onSent = [self = engine::Ref<ResourceRequestMessage>(this), id = FeedItem.id](bool success) {
        if (self && self->shownId == id)
            self->OnResourceSent(success);
    };
    // The callback holds a reference and the entry's id rather than `this` alone, since the answer
    // can outlive the view or its entry.
    Feed->CommandHandler().SendResource(FeedItem, onSent);
    // Redraws after the gift was handed over, so that the bar and the buttons take it into account
    // without waiting for the service.
    UpdateViews();
    // Each tap restarts the wait, so a series of quick taps isn't interrupted by the wheel. The
    // time runs from the last one.
    waiting.Stop();
    waiting = Start(WaitForAnswer());
}

int ResourceRequestMessage::UnconfirmedGifts() const {
    const auto* warehouse = ClanCore::Get().Modules.Get<Warehouse>();
    return warehouse ? warehouse->UnconfirmedGifts(FeedItem.info.requestId) : 0;
}

// Shows the loading wheel on the button only if the service is slow. Until then the player can tap again to give more.
engine::Task<> ResourceRequestMessage::WaitForAnswer() {
    constexpr float patience = 1;
    co_await engine::RealSeconds(patience);
    // Checked after the wait, not before: by then the gifts may be confirmed, or the last one may
    // have replaced the active button with the grey one.
    if (canGive && UnconfirmedGifts() > 0)
        buttonLoader->StartLoadingAnimation({});
}

// Runs once for each answer. Every success drops coins from the button, but the wheel and the wait
// end only when no gift is open. After three quick taps, answers that still leave gifts open
// return early.
void ResourceRequestMessage::OnResourceSent(bool success) {
    constexpr float pause = 0.2f;
    if (DropItemSystem* system = DropItemSystem::Active(); system && success)
        system->DropItem(SoftCurrencyClanDropItemData(activeButton->Owner()->Position()));
    if (UnconfirmedGifts() > 0)
        return;
    waiting.Stop();
    // UpdateButtons did nothing while the wheel was turning, so it has to be called again once the
    // animation is over.
    buttonLoader->StopLoadingAnimation(pause, success, OnStoppedBehaviour::Reset, [this] { UpdateButtons(); });
    // A request that is now full changes the feed, so it is loaded again.
    if (FeedItem.info.currentValue >= FeedItem.info.value)
        Feed->RepeatFeed();
}

}  // namespace framework
