/*
 * Runs the window of one offer and works out the time left for it and for the offer buttons.
 * OnStart finds the activation, the reward and the shop item by offerId, which has to be set
 * before, and then lets the subclass show the reward. The window closes when the activation
 * disappears or the purchase succeeds.
 */
#include "game/ui/meta/store/offers/OfferScreen.h"

#include <algorithm>

#include "engine/canvas/Text.h"
#include "engine/language/Format.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "foundation/DateUtils.h"
#include "framework/core/QNGC.h"
#include "framework/store/offers/OfferLifetimeEvent.h"
#include "framework/store/offers/OffersFeature.h"
#include "framework/store/purchases/PurchaseShopItemExtensions.h"
#include "framework/uikit/Window.h"
#include "game/common/P.h"
#include "game/goods/shop/ShopUtil.h"

namespace game {

using framework::OffersFeature;
using framework::Window;

static OffersFeature& Offers() { return *framework::QNGC::Feature<OffersFeature>(); }

// With an end at 1000, the time 940 gives 60 and the time 1010 gives 0. An id without an
// activation gives 0 too.
std::int64_t OfferTimeLeft(const std::string& id) {
    const framework::OfferActivation* activation = Offers().Storage().FindActivationById(id);
    return activation ? std::max<std::int64_t>(0, activation->EndTime() - P::Get().GetTimeSeconds()) : 0;
}

// The seconds become a pattern first, and Format then puts the translated short word for days into
// it.
std::string OfferTimeText(const std::string& id) {
    return engine::Format(
        foundation::DateUtils::BuildDDHHMMSSWithDaysPlaceholderFlexible(static_cast<double>(OfferTimeLeft(id))),
        {engine::TextTable::Get().Find("BATTLER_PASS_DAY_SHORT")});
}

void OfferScreen::Describe(engine::Archive& archive) {
    archive.Needs("Ribbon/Title", textNameOffer).Needs("Timer/Time", textTime).Needs("Timer", timer);
    archive.Needs("Discount/Title", textDiscount).Needs("Discount", discount).Needs("Buy", buyButton);
    archive.Needs("Buy/Amount", textPrice).Needs("Buy/Old", textPriceDiscount);
}

void OfferScreen::OnStart() {
    if (offerId.empty())
        return SetEnabled(false);  // the tool that saves pictures of all screens shows the template's sample texts
    const framework::OfferStorage& storage = Offers().Storage();
    const framework::OfferActivation* activation = storage.FindActivationById(offerId);
    const framework::OfferItem* item = activation ? storage.FindOfferItemByActivation(*activation) : nullptr;
    shopItem = activation ? storage.FindShopItemByActivation(*activation) : nullptr;
    // The cast gives null for a reward of another type, so the test below covers that as well as a
    // missing item. It also rules out a null activation, since shopItem would be null then.
    const auto* reward = item ? dynamic_cast<const RtsOfferReward*>(item->Reward.get()) : nullptr;
    if (!reward || !shopItem)
        return Window::Of(*this)->Close();  // the offer has just ended
    const engine::TextTable& texts = engine::TextTable::Get();
    textNameOffer->text = texts.Find(storage.FindOfferById(offerId)->Name);
    const float share = shopItem->Discount.value_or(0);
    discount->SetActive(share > 0);
    // The cast drops the fraction: a share of 0.125 appears as 12%.
    textDiscount->text = texts.Find("PROFIT") + " " + std::to_string(static_cast<int>(share * 100)) + "%";
    textPriceDiscount->Owner()->SetActive(share > 0);
    ShowPrice();
    // The price can change while the window is open, for example when the store's answer comes
    // late.
    priceNews = shopItem->OnUpdated.Subscribe([this] { ShowPrice(); });
    timer->SetActive(activation->DurationOn);
    buyButton->onClick.Connect(this, &OfferScreen::BuyOffer);
    // Connected only after the early returns, so an offer that ended before it could be shown
    // reports neither a view nor a close.
    Window::Of(*this)->onClose.Connect(
        this, [this] { Offers().RegisterLifetimeEvent(framework::CloseOfferLifetimeEvent(offerId)); });
    Offers().RegisterLifetimeEvent(framework::ViewOfferLifetimeEvent(offerId));
    Show(*reward);
}

void OfferScreen::ShowPrice() {
    textPrice->text = shopItem->LocalizedPrice();
    // The old price is the current one times the share plus 1: a share of 0.5 gives a multiplier
    // of 1.5. Without a discount the multiplier is 1, and OnStart has hidden the text.
    textPriceDiscount->text = framework::PurchaseShopItemExtensions::ReplaceLocalizedPriceWithMultiplier(
        shopItem.get(), shopItem->Discount.value_or(0) + 1);
}

void OfferScreen::OnUpdate() {
    textTime->text = OfferTimeText(offerId);
    if (!Offers().Storage().FindActivationById(offerId))
        Window::Of(*this)->Close();
}

void OfferScreen::BuyOffer() {
    ShopUtil::Get().BuyProduct(
        shopItem->IapName,
        [self = engine::Ref(this)] {
            // The player may have closed the window before the purchase ended, and then there is
            // nothing left to close.
            if (self) {
                Window::Of(*self)->Close();
                self->OnBuyOffer();
            }
        },
        {}, offerId);
}

// Keeps the order of the offer's list, which matters to the callers: UnitOfferScreen shows the
// first unit that has a model, ChestOfferScreen the last chest. The result is empty if the offer
// has no reward of this kind.
std::vector<Reward> OfferScreen::RewardsOf(const RtsOfferReward& reward, Reward::Kind kind) {
    std::vector<Reward> found;
    std::copy_if(reward.Rewards.begin(), reward.Rewards.end(), std::back_inserter(found),
                 [&](const Reward& one) { return one.kind == kind; });
    return found;
}

}  // namespace game
