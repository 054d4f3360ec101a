/*
 * Shows the state of a pass beside its stages and lets the player buy it directly or open the
 * alert with the offer. Inject() connects the pass, the buttons and the timer once, and
 * UpdateViews() derives everything that can change from the pass. A purchase runs from the click
 * through the callbacks of the pass to End().
 */
#include "framework/quests/battlepass/view/InfoBlockController.h"

#include <memory>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/quests/battlepass/BattlePassAlerts.h"
#include "framework/quests/battlepass/BattlePassInstance.h"
#include "framework/quests/battlepass/view/PassPrice.h"
#include "framework/quests/battlepass/view/SeasonTimer.h"

namespace framework {

void InfoBlockController::Describe(engine::Archive& archive) {
    archive.Needs("Timer", timer).Needs("Default", defaultContainer).Needs("Bought", purchasedContainer);
    archive.Needs("Default/Buy", purchaseButton).Needs("Default/Info", showInfoAlertButton);
    archive.Needs("Buy/Price", priceText).Needs("Level/Amount", currentLevelText).Needs("Points/Fill", points);
    archive.Needs("Points/Amount", pointsText).Needs("Back", background).Needs("Points", pointsBackground);
    archive("defaultBgColor", defaultBgColor)("purchasedBgColor", purchasedBgColor);
    archive("defaultPointsBgColor", defaultPointsBgColor)("purchasedPointsBgColor", purchasedPointsBgColor);
}

void InfoBlockController::Inject(BattlePassInstance& instance) {
    battlePassInstance = &instance;
    purchaseButton->onClick.Connect(this, &InfoBlockController::OnPurchaseButtonClicked);
    showInfoAlertButton->onClick.Connect(this, [this] {
        QNGC::Feature<AlertsFeature>()->AddAlert(std::make_shared<BattlePassInfoAlert>(*battlePassInstance));
    });
    // Connected before Follow(), so that an end reported from within that call would be noticed
    // too.
    timer->onEnd.Connect(this, &InfoBlockController::UpdateViews);
    timer->Follow(instance);
    ShowPassPrice(*priceText, instance.Id());
    UpdateViews();
}

void InfoBlockController::UpdateViews() {
    const BattlePassInstance& pass = *battlePassInstance;
    // There are three cases. A bought pass shows the one container, a pass that can still be
    // bought shows the other, and a pass that wasn't bought before its season ended shows neither.
    purchasedContainer->SetActive(pass.Purchased());
    defaultContainer->SetActive(!pass.Purchased() && pass.GetBattlePassStarted());
    background->color = pass.Purchased() ? purchasedBgColor : defaultBgColor;
    pointsBackground->color = pass.Purchased() ? purchasedPointsBgColor : defaultPointsBgColor;
    currentLevelText->text = std::to_string(pass.Level());
    // LevelPoints() is at least 1, so the division is defined; 40 of 100 points fill 0.4 of the
    // bar.
    points->fillAmount = static_cast<float>(pass.Points()) / static_cast<float>(pass.LevelPoints());
    pointsText->text = std::to_string(pass.Points()) + "/" + std::to_string(pass.LevelPoints());
}

void InfoBlockController::OnPurchaseButtonClicked() {
    // Must exist before the request, because the pass can refuse at once and End() then uses it.
    purchaseInProcess.emplace(*purchaseButton);
    battlePassInstance->TryPurchaseBattlePass({this, &InfoBlockController::OnSucceeded},
                                              {this, &InfoBlockController::OnFailed});
}

// The containers aren't switched here. SetPurchased() raises OnDataChanged, and the fragment
// answers that by calling UpdateViews().
engine::Task<> InfoBlockController::End(bool isBought) {
    co_await purchaseInProcess->ShowResult(isBought);
    purchaseInProcess.reset();
}

}  // namespace framework
