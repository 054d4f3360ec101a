/*
 * Turns a StoreChest into one paid through the phone's store: the product name is looked up from
 * idRealShopItem, and the base class's button reaches the override of ClickSelect.
 */
#include "game/ui/meta/store/OneTapChest.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Object.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/ui/meta/store/Prices.h"

namespace game {

void OneTapChest::Describe(engine::Archive& archive) {
    StoreChest::Describe(archive);
    archive("idRealShopItem", idRealShopItem);
}

void OneTapChest::OnStart() {
    StoreChest::OnStart();
    if (const ShopItemsModel* model = P::Get().config->FindShopItem(idRealShopItem))
        iap = model->Iap;
    moneyIcon->SetActive(false);
    // The name must be known by now. The subscription is kept in a member because dropping it
    // would end later price updates.
    priceNews = ShowRealPrice(*priceText, iap);
}

void OneTapChest::ClickSelect() { ShopUtil::Get().BuyProduct(iap, {}, {}); }

}  // namespace game
