/*
 * Saves and loads a shop item, the fields of its base first.
 */
#include "framework/store/ZELKShopItem.h"

#include "engine/base/Archive.h"

namespace framework {

void ZELKShopItem::Describe(engine::Archive& archive) {
    PurchaseZELKItem::Describe(archive);
    archive("id", Id)("name", Name);
}

}  // namespace framework
