/*
 * Shared steps for prices and purchases in the shop: showing a store price, leading a player
 * without enough money to the packs, and confirming crystal spending before a purchase runs.
 */
#include "game/ui/meta/store/Prices.h"

#include <algorithm>

#include "engine/canvas/Text.h"
#include "game/goods/CrystalController.h"
#include "game/goods/Purchase.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/ui/kit/PriceButton.h"
#include "game/ui/meta/alerts/TopUiAlerts.h"
#include "game/ui/meta/store/StoreMenu.h"

namespace game {

engine::Subscription ShowRealPrice(engine::Text& text, const std::string& iapName) {
    const auto item = ShopUtil::Get().FindShopItemByIapName(iapName);
    // An unknown product leaves the text as it was and returns an empty subscription.
    if (!item)
        return {};
    // The text is held through a Ref and tested, because the store's answer can come after the
    // text is gone.
    const auto write = [text = engine::Ref(&text), item = item.get()] {
        if (text)
            text->text = item->LocalizedPrice();
    };
    write();
    return item->OnUpdated.Subscribe(write);
}

void LeadToPacks(PriceButton& button) {
    button.leadToMoney = [&button](const Price& missing) {
        // Whatever isn't crystals is treated as gold.
        const bool isCrystal = missing.money == &CrystalController::Get();
        StoreMenu::MoveToGoldTab(button, isCrystal ? CurrencyType::Crystal : CurrencyType::Gold);
    };
}

void AskAndBuy(const Purchase& purchase, const std::string& whatFor, std::function<void()> onBought) {
    // The purchase and the callback are copied, because the player may confirm after this function
    // has returned. The callback runs only if Buy reports success.
    const auto buy = [purchase, onBought] {
        if (purchase.Buy() && onBought)
            onBought();
    };
    const auto crystals = std::find_if(purchase.prices.begin(), purchase.prices.end(),
                                       [](const Price& price) { return price.money == &CrystalController::Get(); });
    // A purchase without crystals needs no question. One that WhyNot objects to goes straight to
    // Buy as well, so the player isn't asked to confirm something that is refused.
    if (crystals == purchase.prices.end() || !purchase.WhyNot().empty())
        return buy();
    TopUiAlerts::Get()->ShowConfirmCrystalAlert(static_cast<int>(crystals->amount.ToLong()), buy, whatFor);
}

}  // namespace game
