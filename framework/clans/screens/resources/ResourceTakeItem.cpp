/*
 * Fills and animates one row of the list of waiting gifts. SetData stores the gift, draws it and
 * resets what an earlier use of the row left behind. UpdateTimer then works out the time left from
 * the stored gift, and Lock fades from the open look to the locked one.
 */
#include "framework/clans/screens/resources/ResourceTakeItem.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "foundation/DateUtils.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/PlayerView.h"
#include "framework/clans/Warehouse.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/TimeModule.h"

namespace framework {

void ResourceTakeItem::Describe(engine::Archive& archive) {
    archive.Needs("Open", defaultCanvas).Needs("Locked", lockedCanvas).Needs("Open/Amount", amountText);
    archive.Needs("Timer/Time", timerText).Needs("Open/Resource", resourceImage);
}

engine::UiRect& ResourceTakeItem::RectTransform() const { return *engine::UiRect::Of(*Owner()); }

void ResourceTakeItem::SetData(int at, const remote::IncomingDonation& next) {
    index = at;
    donation = next;
    const ClanCore& core = ClanCore::Get();
    const foundation::GameResource* resource = core.Modules.Get<Warehouse>()->GetResourceById(donation.resourceId);
    Owner()->Get<PlayerView>()->Show(donation.playerId);
    amountText->text = "+" + core.Game().AmountToPrettyString(donation.value);
    resourceImage->sprite = resource ? resource->icon : nullptr;
    resourceImage->SetEnabled(resource != nullptr);
    // The row may have been locked for an earlier gift, so its tweens are stopped before the alpha
    // is set; a running one would overwrite it.
    engine::StopTweens(defaultCanvas.Get());
    engine::StopTweens(lockedCanvas.Get());
    defaultCanvas->alpha = 1;
    lockedCanvas->Owner()->SetActive(false);
    UpdateTimer(TimeModule::ActualTime());
}

// Hides the gift once its time is over, because the player then gets it without taking it.
void ResourceTakeItem::UpdateTimer(std::int64_t actualTime) {
    // With a grabTime of 1000 and a forget time of 600, 100 seconds are left at 1500. At 1600 the
    // row still shows, and at 1601 it is hidden.
    const std::int64_t left =
        donation.grabTime + ClanCore::Get().Modules.Get<Warehouse>()->Config.incomeDonationForgetTime - actualTime;
    Owner()->SetActive(left >= 0);
    timerText->text = foundation::DateUtils::SecondsToHHMMSS(static_cast<double>(left));
}

void ResourceTakeItem::Lock(std::function<void()> onComplete) {
    constexpr float seconds = 0.2f;
    lockedCanvas->Owner()->SetActive(true);
    lockedCanvas->alpha = 0;
    engine::Animate(defaultCanvas.Get(), &engine::CanvasGroup::alpha, 0, seconds).RealTime();
    // Both fades last equally long, so onComplete on this one marks the end of both.
    engine::Animate(lockedCanvas.Get(), &engine::CanvasGroup::alpha, 1, seconds)
        .RealTime()
        .OnDone(std::move(onComplete));
}

}  // namespace framework
