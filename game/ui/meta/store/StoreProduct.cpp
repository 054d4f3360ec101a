/*
 * Runs the page of a single product. OnStart turns the id into iap, which both the price text and
 * the purchase use. A subclass answers IsBought, and ShowState asks it afresh at start and after a
 * purchase.
 */
#include "game/ui/meta/store/StoreProduct.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/ui/meta/store/Prices.h"

namespace game {

void StoreProduct::Describe(engine::Archive& archive) {
    archive("id", id).Needs("Buy", buyButton).Needs("Buy/Price", priceText).Needs("Bought", boughtText);
}

void StoreProduct::OnStart() {
    // Has to come before ShowRealPrice, which takes iap. An id that the config doesn't know leaves
    // iap empty.
    if (const ShopItemsModel* model = P::Get().config->FindShopItem(id))
        iap = model->Iap;
    buyButton->onClick.Connect(this, &StoreProduct::Buy);
    priceNews = ShowRealPrice(*priceText, iap);
    ShowState();
}

void StoreProduct::ShowState() {
    buyButton->Owner()->SetActive(!IsBought());
    boughtText->SetActive(IsBought());
}

void StoreProduct::Buy() {
    if (!IsBought())
        ShopUtil::Get().BuyProduct(iap, foundation::Block<>(this, &StoreProduct::ShowState), {});
}

}  // namespace game
