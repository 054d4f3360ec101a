#include "game/ui/kit/PriceButtonView.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "game/common/FormatDigits.h"

namespace game {

void PriceButtonView::Describe(engine::Archive& archive) {
    archive.Needs("Plate", imgBackPrice).Needs("Amount", priceUpgradeText);
}

void PriceButtonView::SetPrice(const foundation::BigInteger& price) {
    priceUpgradeText->text = FormatDigits::Format(price);
}

void PriceButtonView::NotEnoughMoney(bool isNotEnough) { imgBackPrice->SetActive(isNotEnough); }

}  // namespace game
