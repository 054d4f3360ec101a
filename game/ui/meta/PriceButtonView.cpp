/*
 * Writes a formatted price and colours its plate. The two setters are independent: a new price
 * doesn't change the colour, so the caller must also report whether the money suffices.
 */
#include "game/ui/meta/PriceButtonView.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "game/common/FormatDigits.h"

namespace game {

void PriceButtonView::Describe(engine::Archive& archive) {
    archive("imgBackPrice", imgBackPrice)("priceUpgradeText", priceUpgradeText)(
        "colorNotEnoughPrice", colorNotEnoughPrice)("colorNormBackPrice", colorNormBackPrice);
}

void PriceButtonView::SetPrice(std::int64_t price) { priceUpgradeText->text = FormatDigits::Format(price); }

void PriceButtonView::NotEnoughMoney(bool isNotEnough) {
    // Without a plate the call changes nothing.
    if (imgBackPrice)
        imgBackPrice->color = isNotEnough ? colorNotEnoughPrice : colorNormBackPrice;
}

}  // namespace game
