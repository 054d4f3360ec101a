/*
 * Runs three alerts: the offer of the pass, the thanks for buying it and the skipping of a stage.
 * The offer and the skip follow the same path: a click makes the button busy and locks the closing
 * button, then the pass is asked to buy. Its answer starts End(), which shows the result and
 * either closes the alert or unlocks it for another try.
 */
#include "framework/quests/battlepass/view/BattlePassAlertControllers.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/quests/battlepass/BattlePassInstance.h"
#include "framework/quests/battlepass/view/PassPrice.h"
#include "framework/quests/battlepass/view/SeasonTimer.h"

namespace framework {

void BattlePassInfoAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Timer", timer).Needs("Yes", purchaseButton).Needs("Yes/Title", priceText);
    archive.Needs("Close", closeButton);
}

void BattlePassInfoAlertController::OnStart() {
    BattlePassInstance& pass = *Shown().BattlePassInstance;
    timer->Follow(pass);
    ShowPassPrice(*priceText, pass.Id());
    purchaseButton->onClick.Connect(this, &BattlePassInfoAlertController::ProcessPurchase);
}

void BattlePassInfoAlertController::ProcessPurchase() {
    // Must be set before the request, because the pass can refuse at once, and End() then already
    // uses it.
    purchaseInProcess.emplace(*purchaseButton);
    closeButton->SetInteractable(false);
    Shown().BattlePassInstance->TryPurchaseBattlePass({this, &BattlePassInfoAlertController::OnSucceeded},
                                                      {this, &BattlePassInfoAlertController::OnFailed});
}

engine::Task<> BattlePassInfoAlertController::End(bool isBought) {
    co_await purchaseInProcess->ShowResult(isBought);
    if (isBought)
        co_return Hide();
    // Released only after the wait, since ShowResult() runs on this object until then.
    purchaseInProcess.reset();
    closeButton->SetInteractable(true);
}

void BattlePassPurchasedAlertController::Describe(engine::Archive& archive) { archive.Needs("Yes", confirmButton); }

void BattlePassPurchasedAlertController::OnStart() {
    confirmButton->onClick.Connect(this, [this] { Answer({}); });
}

void StageSkipAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Buy", purchaseButton).Needs("Buy/Amount", priceText).Needs("No", closeButton);
    archive.Needs("Balance/Amount", playerCurrencyText).Needs("From/Amount", from).Needs("To/Amount", to);
}

void StageSkipAlertController::OnStart() {
    BattlePassInstance& pass = *Shown().BattlePassInstance;
    const IGameAdapter& game = *QNGC::Feature<CoreDefaultsFeature>()->GameAdapter();
    priceText->text = game.AmountToPrettyString(static_cast<double>(pass.GetSkipPrice().value_or(0)));
    playerCurrencyText->text = game.CurrencyAmount();
    from->text = std::to_string(pass.Level());
    to->text = std::to_string(pass.Level() + 1);
    // The player's own purchase raises the level too, and AddLevel() raises this event before
    // OnSucceeded() is called. purchaseInProcess keeps the alert open in that case, so that End()
    // can show the result first.
    pass.OnDataChanged.Connect(this, [this, &pass, asked = pass.Level()] {
        // Closes the alert if the player's level has risen meanwhile, for example by the reward of a quest whose time
        // is over.
        if (alert && !purchaseInProcess && pass.Level() != asked)
            Answer({});
    });
    purchaseButton->onClick.Connect(this, &StageSkipAlertController::ProcessBuy);
    closeButton->onClick.Connect(this, [this] { Answer({}); });
}

void StageSkipAlertController::ProcessBuy() {
    // Set before the request for two reasons: a refusal can arrive at once, and the listener in
    // OnStart() must already know that a purchase is going on.
    purchaseInProcess.emplace(*purchaseButton);
    closeButton->SetInteractable(false);
    Shown().BattlePassInstance->TryPurchaseSkipStage({this, &StageSkipAlertController::OnSucceeded},
                                                     {this, &StageSkipAlertController::OnFailed});
}

// On success purchaseInProcess stays set, so the listener in OnStart() can't answer the alert a
// second time.
engine::Task<> StageSkipAlertController::End(bool isSkipped) {
    co_await purchaseInProcess->ShowResult(isSkipped);
    if (isSkipped)
        co_return Answer({});
    purchaseInProcess.reset();
    closeButton->SetInteractable(true);
    // The balance may have changed during the failed attempt, for example in the store, so it is
    // read again.
    playerCurrencyText->text = QNGC::Feature<CoreDefaultsFeature>()->GameAdapter()->CurrencyAmount();
}

}  // namespace framework
