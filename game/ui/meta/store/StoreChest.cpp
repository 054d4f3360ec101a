/*
 * Sells one chest for crystals. OnStart finds the name and price for chestType and connects the
 * buttons; ClickSelect either leads to the crystal packs or builds a purchase, which AskAndBuy
 * confirms and carries out. The chest is opened by the purchase's grant, and its contents are
 * shown afterwards by the callback.
 */
#include "game/ui/meta/store/StoreChest.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/chests/ChestsData.h"
#include "game/goods/CrystalController.h"
#include "game/goods/OfferRewards.h"
#include "game/marketing/AnalyticManager.h"
#include "game/ui/kit/PriceButton.h"
#include "game/ui/meta/alerts/TopUiAlerts.h"
#include "game/ui/meta/chests/ChestOpening.h"
#include "game/ui/meta/store/Prices.h"
#include "game/ui/meta/store/StoreMenu.h"

namespace game {

void StoreChest::Describe(engine::Archive& archive) {
    archive("chestType", chestType);
    archive.Needs("Title", title).Needs("Buy", price).Needs("Buy/Amount", priceText).Needs("Buy/Icon", moneyIcon);
    archive.Needs("Info", infoButton);
}

void StoreChest::OnStart() {
    const ChestData& look = MainGameData::Get().chestsData->GetChestDataByType(chestType);
    title->text = engine::TextTable::Get().Find(look.nameLocalizationKey);
    // If the config has no entry for this type, the offer gets no price here, and ClickSelect does
    // nothing while the prices are empty.
    for (const PriceRewardChestType& kind : P::Get().config->Collections.PriceRewardChestType)
        if (kind.Type == chestType)
            price->offer.prices = {{&CrystalController::Get(), kind.Price}};
    // The call is virtual, so a derived chest can change what the button does without connecting
    // it again.
    engine::Beside<engine::Button>(*price).onClick.Connect(this, [this] { ClickSelect(); });
    infoButton->onClick.Connect(
        this, [this] { TopUiAlerts::Get()->ShowInfoChestAlert(static_cast<int>(GetChestIdByType(chestType))); });
}

void StoreChest::ClickSelect() {
    // Works on a copy, so the grant isn't stored in the button's own offer.
    Purchase purchase = price->offer;
    if (purchase.prices.empty())
        return;
    // Checked before AskAndBuy, so a player who lacks crystals gets to the packs and not to a
    // question he can't agree to.
    if (purchase.prices.front().Missing() > 0)
        return StoreMenu::MoveToGoldTab(*this, CurrencyType::Crystal);
    // The type and cost are captured by value, because the grant may run after a confirmation,
    // when this function has long returned.
    purchase.grant = [type = chestType, cost = purchase.prices.front().amount.ToLong()] {
        using enum AnalyticManager::BuySomeForCrystal;
        OfferRewards::Get().OpenChest(type, true);
        // Types other than Wood and Silver are reported as gold.
        AnalyticManager::Get().SendBuySomeForCrystals(type == ArenaChestCycle::Wood     ? buy_win_wood_chest
                                                      : type == ArenaChestCycle::Silver ? buy_win_silver_chest
                                                                                        : buy_win_gold_chest,
                                                      cost);
    };
    AskAndBuy(purchase, title->text, &ChestOpening::ShowOpened);
}

}  // namespace game
