#include "framework/quests/view/QuestsResetAlertController.h"

#include <algorithm>

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/core/QNGC.h"
#include "framework/quests/QuestsFeature.h"

namespace framework {

void QuestsResetAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Buy", buyButton).Needs("Buy/Amount", priceLabel).Needs("No", closeButton);
}

void QuestsResetAlertController::OnStart() {
    priceLabel->text = std::to_string(Shown().ResetPrice);
    buyButton->onClick.Connect(this, &QuestsResetAlertController::OnPurchaseRequested);
    closeButton->onClick.Connect(this, [this] { Answer({}); });
    QNGC::Feature<QuestsFeature>()->OnCheckTimerUpdated.Connect(this, [this](const std::vector<std::string>& blocks) {
        if (alert && std::ranges::count(blocks, Shown().BlockId) > 0)
            Answer({});
    });
}

void QuestsResetAlertController::OnPurchaseRequested() {
    buyButton->SetInteractable(false);
    closeButton->SetInteractable(false);
    QNGC::Feature<QuestsFeature>()->ProcessResetBlock(Shown().BlockId, {this, &QuestsResetAlertController::OnSucceeded},
                                                      {this, &QuestsResetAlertController::OnFailed});
}

void QuestsResetAlertController::OnFailed(std::int64_t, std::string) {
    buyButton->SetInteractable(true);
    closeButton->SetInteractable(true);
    ShowToast(NotificationType::Warning, "QNGC_HARD_PURCHASE_ERROR_MESSAGE");
}

}  // namespace framework
