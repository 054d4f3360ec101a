/*
 * Fills the reset alert once, at start, from the PerksResetAlert that it shows. A tap on the
 * confirm button hands the block stored in that alert to Answer, so this class knows nothing of
 * how perks are reset.
 */
#include "framework/clans/panels/perks/PerksResetAlertController.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/clans/ClanCore.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"

namespace framework {

void PerksResetAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Confirm", confirmButton).Needs("Panel/Text", upgradeText).Needs("Points/Amount", pointsText);
    archive.Needs("Confirm/Price/Amount", priceText).Needs("Confirm/Price/Icon", currencyView);
    archive.Needs("Points/Icon", pointsImage);
}

void PerksResetAlertController::OnStart() {
    upgradeText->text = Shown().UpgradesText;
    pointsText->text = std::to_string(Shown().PointsCount);
    priceText->text = Shown().Price;
    // The alert brings only numbers and texts. Both icons come from the configuration, this one
    // for the price and the next for the perk points.
    currencyView->sprite = QNGC::Feature<CoreDefaultsFeature>()->HardCurrencyIconPack().smallIcon;
    pointsImage->sprite = ClanCore::Get().Configuration->perksConfig.pointLargeIcon;
    confirmButton->onClick.Connect(this, [this] { Answer(Shown().ClickHandler); });
}

}  // namespace framework
