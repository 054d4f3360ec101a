/*
 * Adds the offer-specific fields of a shop item to the ones that ZELKShopItem describes.
 */
#include "framework/store/offers/OfferShopItem.h"

#include "engine/base/Archive.h"

namespace framework {

void OfferShopItem::Describe(engine::Archive& archive) {
    ZELKShopItem::Describe(archive);
    archive("month_count", MonthCount)("discount", Discount)("replaced_offer_name", ReplacedOfferName);
}

}  // namespace framework
