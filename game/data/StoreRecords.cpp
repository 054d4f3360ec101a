#include "game/data/StoreRecords.h"

#include "engine/base/Archive.h"

namespace game {

void ShopItemsModel::Describe(engine::Archive& archive) {
    archive("id", Id)("iap", Iap)("price_default", PriceDefault)("equivalent", Equivalent)("product_type", ProductType);
}

void StoreItem::Describe(engine::Archive& archive) {
    archive("id", Id)("value", Value)("price", Price)("id_shop_item", IdShopItem);
}

void ForSale::Describe(engine::Archive& archive) {
    archive("rare", Rare)("currency", Currency)("price", Price)("count_cards", CountCards);
}

void PriceRewardChestType::Describe(engine::Archive& archive) { archive("type", Type)("price", Price); }

}  // namespace game
