/*
 * Fills one currency pack in the store and sells it. Show stores the pack, and whether the config
 * has a shop product for its item decides the rest: with a product, the price text comes from
 * ShowRealPrice and Buy goes through ShopUtil; without one, the price is in crystals and Buy goes
 * on to BuyGold. Both ways finish in ShowIncome. Show has to come before Buy, because itemModel is
 * null until then.
 */
#include "game/ui/meta/store/StorePack.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "game/common/FormatDigits.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/marketing/AnalyticManager.h"
#include "game/ui/kit/PriceButton.h"
#include "game/ui/meta/store/LetMoneyFly.h"
#include "game/ui/meta/store/Prices.h"

namespace game {

static const ShopItemsModel* ProductOf(const StoreItem& item) { return P::Get().config->FindShopItem(item.IdShopItem); }

// The pointer becomes the answer: null, for an id that the config doesn't know as a product, means
// that the pack costs crystals.
bool StorePack::Pack::IsReal() const { return ProductOf(*itemModel); }

std::string StorePack::Pack::Iap() const { return ProductOf(*itemModel)->Iap; }

double StorePack::Pack::Worth() const {
    const ShopItemsModel* product = ProductOf(*itemModel);
    const std::int64_t cost = product ? product->Equivalent : itemModel->Price;
    // Both numbers are cast before the division, so 250 for 100 gives 2.5 and not 2. A cost of
    // zero or less gives 0 instead of a division by zero.
    return cost > 0 ? static_cast<double>(itemModel->Value) / static_cast<double>(cost) : 0;
}

void StorePack::Describe(engine::Archive& archive) {
    archive.Needs("Title", valueText).Needs("Icon", icon).Needs("Buy", price).Needs("Buy/Amount", priceText);
    archive.Needs("Buy/Icon", moneyIcon).Needs("Discount", bonus).Needs("Discount/Title", bonusText);
}

void StorePack::OnStart() { engine::Beside<engine::Button>(*price).onClick.Connect(this, &StorePack::Buy); }

// Published data may contain more packs than there are pictures. The additional packs use the last picture.
static std::string PictureOf(const StorePack::Pack& pack) {
    const std::string all = pack.type == CurrencyType::Gold ? "sprites/store/gold_" : "sprites/store/crystal_";
    int place = pack.place;
    // With pictures 1 to 3, place 5 tries 5 and 4 and stops at 3. Place 1 is taken without a
    // check, so its picture has to exist.
    while (place > 1 && !engine::Assets::Get().Exists(all + std::to_string(place)))
        --place;
    return all + std::to_string(place);
}

void StorePack::Show(const Pack& next) {
    pack = next;
    icon->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(PictureOf(pack));
    valueText->text =
        pack.IsReal() ? std::to_string(pack.itemModel->Value) : FormatDigits::Format(pack.itemModel->Value);
    bonus->SetActive(pack.bonus > 0);
    bonusText->text = "+" + std::to_string(pack.bonus) + "%";
    moneyIcon->SetActive(!pack.IsReal());
    // Clears the crystal price of a pack shown earlier. The offer stays without a grant even for
    // gold, since BuyGold adds one to its own copy.
    price->offer = {};
    priceNews = {};  // otherwise a late price of the previous pack would appear here
    if (pack.IsReal())
        priceNews = ShowRealPrice(*priceText, pack.Iap());
    else
        price->offer.prices = {{&CrystalController::Get(), pack.itemModel->Price}};
}

void StorePack::Buy() {
    if (pack.IsReal())
        ShopUtil::Get().BuyProduct(pack.Iap(), [self = engine::Ref(this)] { ShowIncome(self); }, {});
    else
        BuyGold();
}

void StorePack::BuyGold() {
    Purchase purchase = price->offer;
    // Holds a copy of the pack, so a later Show on this view can't change what the player gets.
    // The copy still points to the same itemModel, which has to live until the purchase ends.
    purchase.grant = [pack = pack] {
        using enum AnalyticManager::BuySomeForCrystal;
        MetaMoneyController::Get().Add(pack.itemModel->Value);
        // Places above 3 are reported as gold_3 too.
        AnalyticManager::Get().SendBuySomeForCrystals(pack.place == 1   ? gold_1
                                                      : pack.place == 2 ? gold_2
                                                                        : gold_3,
                                                      pack.itemModel->Price);
    };
    // BuyGold runs only for packs without a product, and Show has given those exactly one price,
    // so front() is valid here.
    if (purchase.prices.front().Missing() > 0)
        return StoreMenu::MoveToGoldTab(*this, CurrencyType::Crystal);
    AskAndBuy(purchase, engine::TextTable::Get().Find("GOLD") + " " + valueText->text,
              [self = engine::Ref(this)] { ShowIncome(self); });
}

// The view may be gone by the time a purchase ends. Only the flying money is skipped then, as it
// needs the icon's position.
void StorePack::ShowIncome(engine::Ref<StorePack> bought) {
    if (bought)
        LetMoneyFly(bought->pack.type, bought->icon->Owner()->Position());
}

}  // namespace game
