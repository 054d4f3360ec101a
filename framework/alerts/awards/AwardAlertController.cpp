/*
 * Shows what a bonus contains. Money goes to one of two fixed tiles, and other rewards get a view
 * created from the template that the configuration holds for their id. If nothing can be shown
 * that way, a general tile appears instead. The restart alert has a simpler controller that only
 * waits for its window to close.
 */
#include "framework/alerts/awards/AwardAlertController.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "engine/widgets/Button.h"
#include "foundation/AmountUtils.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/awards/BaseAwardObject.h"
#include "framework/core/QNGC.h"
#include "framework/uikit/Window.h"

namespace framework {

void AwardAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Background", backgroundView).Needs("Take", takeButton);
    archive.Needs("Content", awardsRoot).Needs("Gold", gold).Needs("Crystals", crystals).Needs("Others", others);
}

void AwardAlertController::OnStart() {
    ShowMoney();
    ShowOthers();
    // The empty block means that taking the award runs no handler.
    takeButton->onClick.Connect(this, [this] { Answer({}); });
}

void BonusRestartAlertController::OnStart() {
    Window::Of(*this)->onClose.Connect(this, [this] { ReturnAlert(); });
}

void AwardAlertController::ShowMoney() const {
    const BonusData& bonus = Shown().Content;
    for (const auto& [tile, isHard] : {std::pair(gold, false), std::pair(crystals, true)}) {
        // At most one tile is visible: 50 of hard currency shows crystals and hides gold, and an
        // amount of 0 hides both.
        tile->Owner()->SetActive(bonus.Currency > 0 && bonus.IsHardCurrency == isHard);
        tile->Owner()->Child("Amount")->Get<engine::Text>()->text =
            foundation::AmountUtils::ToPrettyString(static_cast<double>(bonus.Currency));
    }
}

void AwardAlertController::ShowOthers() const {
    const AwardsConfig& config = QNGC::Feature<AlertsFeature>()->Config().awardsConfig;
    if (config.backgroundImage)
        backgroundView->sprite = config.backgroundImage;
    // Money alone is enough to keep the general tile hidden.
    bool isSeen = Shown().Content.Currency > 0;
    // The configuration's list sets the order of the views. A reward without a template is skipped
    // and doesn't count as seen, so a bonus with nothing else shows the general tile.
    for (const AwardData& award : config.awardsDataList)
        if (const auto* data = Shown().Content.dataContainer.GetAdditionalData(award.id); data && award.awardTemplate) {
            engine::Instantiate(&award.awardTemplate->Root(), awardsRoot->Owner())->Get<IAwardObject>()->SetData(*data);
            isSeen = true;
        }
    others->Owner()->SetActive(!isSeen);
}

}  // namespace framework
