/*
 * Shows how much of a requested resource has been collected and lets the reader give a part.
 * UpdateViews works out canGive first, because both the buttons and the tap handler depend on it,
 * then fills the bar, the texts and the list of what the resource is made from. A tap starts
 * SendResource, which waits for the warehouse's answer and hands the changed item to the feed.
 * Views can be given other items, so whatever finishes later compares the item's id before it
 * touches the view.
 */
#include "framework/clans/chat/messages/ResourceRequestMessage.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/toasts/Problem.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/Warehouse.h"
#include "framework/clans/chat/BaseFeedController.h"
#include "framework/clans/panels/drops/ClanDropItemData.h"
#include "framework/core/IGameAdapter.h"
#include "framework/store/drops/DropItemSystem.h"
#include "framework/uikit/Busy.h"

namespace framework {

void ResourceRequestMessage::Describe(engine::Archive& archive) {
    AdminPlayerMessage::Describe(archive);
    archive.Needs("Disc/Icon", resourceIcon).Needs("Facts/Title", resourceTitleText);
    archive.Needs("Bar/Fill", slider).Needs("Bar/Amount", resourceCountText);
    archive.Needs("Give", activeButton).Needs("Give/Title", giveText).Needs("Given", inactiveButton);
    // The button's own object also carries the background image, whose sprite changes for the
    // warning.
    archive.Needs("Give", giveButtonBg).Needs("Craft", craftContainer).Needs("Craft/Title", craftTitleText);
    archive.Needs("Craft/Icons", craftIconsContainer);
    // The icons are named from "Icons/Icon1" to "Icons/Icon3", one above their index.
    for (std::size_t i = 0; i < detailImages.size(); ++i)
        archive.Needs("Icons/Icon" + std::to_string(i + 1), detailImages[i]);
    archive("regularBgGiveButtonSprite", regularBgGiveButtonSprite);
    archive("warningBgGiveButtonSprite", warningBgGiveButtonSprite);
}

void ResourceRequestMessage::OnCreate() {
    AdminPlayerMessage::OnCreate();
    activeButton->onClick.Connect(this, [this] {
        // Tested again at the tap, because the button is still active in the first half of the
        // fade, when canGive is already false.
        if (canGive)
            Start(SendResource());
    });
}

void ResourceRequestMessage::OnDisable() {
    engine::StopTweens(this);
    // Forgetting the item means that when the view is shown again its buttons appear at once in
    // their final state, without a fade.
    shownId = 0;
}

void ResourceRequestMessage::UpdateViews() {
    AdminPlayerMessage::UpdateViews();
    const ClanCore& core = ClanCore::Get();
    const auto* warehouse = core.Modules.Get<Warehouse>();
    const auto pretty = [&](double amount) { return core.Game().AmountToPrettyString(amount); };
    const remote::FeedInfo& request = FeedItem.info;
    // The reader can give if the request is another player's, is not yet full, and both the
    // warehouse and the game allow it. The test for a warehouse must come before the call to it.
    canGive = !IsPlayerMessage && request.currentValue < request.value && warehouse &&
              warehouse->CanDonate(request.requestId) && core.Game().IsAvailableResource(request.resourceId);
    if (const auto* resource = warehouse ? warehouse->Resource(request.resourceId) : nullptr) {
        resourceIcon->sprite = resource->icon;
        resourceTitleText->text = engine::TextTable::Get().Find(resource->nameKey);
    }
    // A request for an amount of zero shows an empty bar instead of dividing by zero.
    slider->fillAmount = request.value > 0 ? static_cast<float>(request.currentValue / request.value) : 0;
    resourceCountText->text = pretty(request.currentValue) + " / " + pretty(request.value);
    UpdateButtons();
    UpdateCraftContainer();
    if (warehouse)
        giveText->text = engine::TextTable::Get().Find("CLANS_RESOURCE_REQUEST_SEND_BUTTON",
                                                       {pretty(warehouse->CalculateGiveDonationAmount(request))});
}

// The last gift that he can make is seen to be the last.
void ResourceRequestMessage::UpdateButtons() {
    constexpr float swapTime = 0.4f;
    // True only if this same item was shown before with the button that gives. It must be read
    // before ShowButtons changes which button is active, and the exchange notes the current item
    // for the next update.
    const bool sawButton = std::exchange(shownId, FeedItem.id) == FeedItem.id && activeButton->Owner()->IsActiveSelf();
    engine::StopTweens(this);
    // Sets the final state at once, which also ends a fade that was stopped halfway.
    ShowButtons(canGive ? 0 : 1);
    // On the reader's own request canGive is false, so the line above has shown the grey button;
    // hiding it leaves no button at all.
    if (IsPlayerMessage)
        inactiveButton->SetActive(false);
    else if (!canGive && sawButton)
        engine::Animate(this, swapTime, [this](float share) { ShowButtons(share); }).RealTime();
}

void ResourceRequestMessage::ShowButtons(float share) {
    // The buttons change places at the middle, where both are transparent. The alpha falls from 1
    // to 0 and rises again: a share of 0 gives 1, 0.25 gives 0.25, 0.5 gives 0, 0.75 gives 0.25
    // and 1 gives 1.
    const bool gives = share < 0.5f;
    const float seen = 2 * share - 1;
    activeButton->Owner()->SetActive(gives);
    inactiveButton->SetActive(!gives);
    activeButton->Owner()->Get<engine::CanvasGroup>()->alpha = seen * seen;
    inactiveButton->Get<engine::CanvasGroup>()->alpha = seen * seen;
}

void ResourceRequestMessage::UpdateCraftContainer() {
    // An empty answer first hides the list and restores the regular button, so that nothing of the
    // previous item is seen while the game looks up the new one.
    GetInGameResourceDependInfoResponse({});
    ClanCore::Get().Game().GetInGameResourceDependInfo(
        FeedItem.info.resourceId, static_cast<int>(detailImages.size()),
        [self = engine::Ref<ResourceRequestMessage>(this), id = FeedItem.id](const auto& dependInfo) {
            // By the time of the answer the view may be gone or show another item; the answer is
            // then dropped.
            if (self && self->FeedItem.id == id)
                self->GetInGameResourceDependInfoResponse(dependInfo);
        });
}

void ResourceRequestMessage::GetInGameResourceDependInfoResponse(
    const std::optional<foundation::ResourceDependInfo>& dependInfo) {
    const bool isMade = dependInfo && (dependInfo->HasText() || dependInfo->HasSprites());
    craftContainer->SetActive(isMade);
    giveButtonBg->sprite = isMade ? warningBgGiveButtonSprite : regularBgGiveButtonSprite;
    if (!isMade)
        return;
    const auto& parts = dependInfo->sprites;
    // Icons take precedence over text: with icons the title is a general one, and without them the
    // title line holds the text itself.
    craftIconsContainer->SetActive(!parts.empty());
    craftTitleText->text =
        parts.empty() ? dependInfo->text : engine::TextTable::Get().Find("CLANS_RESOURCES_CRAFT_TITLE");
    // With two parts the first two icons are shown, and the third is hidden and loses its old
    // sprite.
    for (std::size_t i = 0; i < detailImages.size(); ++i) {
        detailImages[i]->Owner()->SetActive(i < parts.size());
        detailImages[i]->sprite = i < parts.size() ? parts[i] : nullptr;
    }
}

// Needs a warehouse. The tap handler starts this only if canGive is true, and canGive requires
// one.
engine::Task<> ResourceRequestMessage::SendResource() {
    static const Problem problem{"SendResource",
                                 "",
                                 {{-1, "CLANS_NOTIF_ERROR_DONATION_EXPIRED"},
                                  {9, "CLANS_NOTIF_ERROR_DONATION_EXPIRED"},
                                  {12, "CLANS_NOTIF_ERROR_DONATION_EXPIRED"},
                                  {13, "CLANS_NOTIF_ERROR_GIVE_LIMITED"},
                                  {Warehouse::NotEnoughResource, "CLANS_NOTIF_ERROR_RES_NOT_ENOUGH"}}};
    remote::FeedItem helped = FeedItem;  // this view may show another entry when the answer comes
    // Kept apart from the view's own Feed, which may change during the wait, and tested below in
    // case the feed is gone by then.
    const engine::Ref<BaseFeedController> feed = Feed;
    // Lives until the method ends, and so spans the whole wait for the answer.
    const Busy waiting(*activeButton);
    const auto answer = co_await ClanCore::Get().Modules.Get<Warehouse>()->SendResource(helped.info);
    if (answer.Success()) {
        // The total comes from the answer rather than from adding this gift to the old amount, so
        // it can include what others gave meanwhile.
        helped.info.currentValue = answer.Result().resourceCollected;
        // The drop starts at this view's button, so it is left out if the view has moved on to
        // another item.
        if (DropItemSystem* system = DropItemSystem::Active(); system && FeedItem.id == helped.id)
            system->DropItem(SoftCurrencyClanDropItemData(activeButton->Owner()->Position()));
    } else {
        Tell(problem, answer);
    }
    // Also done after a failure, when the copy still has its old amount.
    if (feed)
        feed->Change(helped);
}

}  // namespace framework
