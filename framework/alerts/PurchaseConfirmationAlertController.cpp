/*
 * Shows the amount and the question, and passes the player's answer to one of the alert's two
 * handlers. OnDestroy covers the case where no button was pressed.
 */
#include "framework/alerts/PurchaseConfirmationAlertController.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "foundation/AmountUtils.h"
#include "foundation/DelegateUtils.h"

namespace framework {

void PurchaseConfirmationAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Buy", buy).Needs("No", no).Needs("Amount", amount).Needs("Panel/Text", text);
}

void PurchaseConfirmationAlertController::OnStart() {
    amount->text = foundation::AmountUtils::ToPrettyString(static_cast<double>(Shown().CurrencyAmount));
    if (!Shown().WhatFor.empty())
        text->text = Shown().WhatFor;
    buy->onClick.Connect(this, [this] { Answer(Shown().SuccessHandler); });
    // Answer gets a block without arguments, so the lambda wraps the fail handler. It holds its
    // own copy and doesn't read the alert when it runs.
    no->onClick.Connect(this, [this] { Answer([fail = Shown().FailHandler] { foundation::SafeInvoke(fail); }); });
}

// The caller waits for an answer, so closing the alert without one counts as a no.
void PurchaseConfirmationAlertController::OnDestroy() {
    // The handler is read from the alert, so this must come before the base class's clean-up.
    if (alert)
        foundation::SafeInvoke(foundation::FailBlock(Shown().FailHandler));
    GameAlertController::OnDestroy();
}

}  // namespace framework
