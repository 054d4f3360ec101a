#include "game/ui/meta/store/Prices.h"

#include <algorithm>
#include <memory>

#include "engine/canvas/Text.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/PurchaseConfirmationAlert.h"
#include "framework/core/QNGC.h"
#include "game/flow/CrystalController.h"
#include "game/flow/Purchase.h"
#include "game/flow/shop/ShopUtil.h"
#include "game/ui/kit/PriceButton.h"
#include "game/ui/meta/store/StoreMenu.h"

namespace game {

engine::Subscription ShowRealPrice(engine::Text& text, const std::string& iapName) {
    const auto item = ShopUtil::Get().FindShopItemByIapName(iapName);
    if (!item)
        return {};
    const auto write = [text = engine::Ref(&text), item = item.get()] {
        if (text)
            text->text = item->LocalizedPrice();
    };
    write();
    return item->OnUpdated.Subscribe(write);
}

void LeadToPacks(PriceButton& button) {
    button.leadToMoney = [&button](const Price& missing) {
        const bool isCrystal = missing.money == &CrystalController::Get();
        StoreMenu::MoveToGoldTab(button, isCrystal ? CurrencyType::Crystal : CurrencyType::Gold);
    };
}

void AskAndBuy(const Purchase& purchase, std::function<void()> onBought) {
    const auto buy = [purchase, onBought] {
        if (purchase.Buy() && onBought)
            onBought();
    };
    const auto crystals = std::find_if(purchase.prices.begin(), purchase.prices.end(),
                                       [](const Price& price) { return price.money == &CrystalController::Get(); });
    if (crystals == purchase.prices.end() || !purchase.WhyNot().empty())
        return buy();
    framework::QNGC::Feature<framework::AlertsFeature>()->AddAlert(
        std::make_shared<framework::PurchaseConfirmationAlert>(crystals->amount.ToDouble(), buy, nullptr));
}

}  // namespace game
